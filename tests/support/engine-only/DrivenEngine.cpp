/*
 * Supplies the demonstration as the program that the driver runs.
 */
#include "DemoScene.h"
#include "ProgramUnderTest.h"

DrivenProgram programUnderTest()
{
	return demonstration();
}

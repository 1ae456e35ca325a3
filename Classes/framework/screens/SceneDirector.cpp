/*
 * Keeps one pointer without owning it; setShared replaces it.
 */
#include "SceneDirector.h"

namespace {
SceneDirector* registered = nullptr;
}

SceneDirector* SceneDirector::shared()
{
	return registered;
}

void SceneDirector::setShared(SceneDirector* director)
{
	registered = director;
}

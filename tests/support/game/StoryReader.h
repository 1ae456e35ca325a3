#pragma once

class Driver;

// Reads a story to its end by touches, and takes the first answer of each question. False when it doesn't end.
bool readStory(Driver& game, double seconds = 900);

#pragma once

class RootScene;

// Tells the player when the save was broken or can't be written. Asked in every frame: saving may fail at any moment.
void showSaveNews(RootScene& root);

#pragma once

// Puts right what older versions left behind in a save: tutorials, tales, joined characters, the diary's page that
// opens the second part, the chapter that fits the world line, and the special combos of the tag teams. Tools that
// still lie in the creation room are given back. Run whenever the title is shown.
void repairSave();

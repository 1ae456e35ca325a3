#pragma once

class Node;

// One breath of a glow: from nothing it grows and brightens, and fades again. Whoever wants the next one starts it.
struct GlowPulse
{
	float from = 0.9f;
	float to = 1.5f;
	float seconds = 1.12f;

	void run(Node* glow) const;
};

#pragma once

#include "View.h"

#include <optional>

class FullCharaView;

// The brush stroke across the screen on which something new is shown, with petals drifting over it. Above its beginning
// may stand a title, whose letters step to the right and a little down, one after the other.
struct CutInBand
{
	// 1 to 5, from the narrowest to the widest.
	int sizeClass = 5;
	float middle = 0;
	std::string_view title = {};
	Colour titleColour = white;
	Colour petals = {255, 200, 255};
	// The stroke's own colour is a dark red.
	std::optional<Colour> stroke = {};

	float height() const;
	// Answers the stroke's inside, from its lower left corner: what is added there ends at its edges.
	Node* addTo(View& view) const;
	// Who speaks, with the face at a place of the inside: at once there, moving a little, and sunk into a colour.
	void addSpeaker(Node& inside, FullCharaView& portrait, Vec2 face, Colour colour, float seconds = 1) const;
};

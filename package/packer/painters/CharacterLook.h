#pragma once

#include "Canvas.h"

#include <string_view>

// What grows on a head besides hair.
enum class Ears
{
	None,
	Mouse,
	Ox,
	Tiger,
	Rabbit,
	Dragon,
	Snake,
	Horse,
	Sheep,
	Monkey,
	Rooster,
	Dog,
	DogPricked,
	Boar,
	Cat,
	Bells,
	Blossom,
	Ribbon,
};

enum class Bangs
{
	Swept,
	Parted,
	Straight,
	Spiky,
	Soft,
	Middle,
	Curly,
	Crossed,
	Back,
};

enum class Back
{
	Short,
	Bob,
	Long,
	Ponytail,
	LowTail,
	Wild,
	Fluffy,
};

// What is drawn on the skin or over the face.
enum class Mark
{
	None,
	Scales,
	Stripes,
	Glasses,
	Patch,
	Plaster,
	Fangs,
	Beauty,
	Paint,
	Beard,
};

enum class Dress
{
	Plain,
	Court,
	Coat,
	Warrior,
	Student,
	Monk,
	Layers,
	Shrine,
};

enum class Motif
{
	None,
	Waves,
	Petals,
	Diamonds,
	Stripes,
	Clouds,
	Flames,
	Scales,
	Feathers,
	Stars,
};

enum class Prop
{
	None,
	Fan,
	Sword,
	Staff,
	Scroll,
	Flute,
	Parasol,
	Gourd,
	Ball,
	Brush,
	Abacus,
	Spear,
	Bell,
	Charm,
};

// What the far arm does while the near one carries something.
enum class Stance
{
	Hanging,
	// A fist on the hip.
	Proud,
	// An open hand on the heart.
	Tender,
};

// How the eyes of a character differ from the others'. Lengths are those of HeadPose.
struct EyeLook
{
	double height = 33;
	// How far they are open when nothing happens.
	double open = 1;
	// How far the outer corner lies above the inner one.
	double slant = 2;
	// Width of the upper lashes.
	double lashes = 4.5;
	bool slit = false;
	// Thickness of the brows and how far their outer ends rise.
	double brow = 3.2;
	double browSlant = 2;
};

// A mouth at rest: its share of the usual width, how far its corners rise, and one of them more than the other.
struct MouthLook
{
	double width = 1;
	double corners = 0.4;
	double skew = 0.4;
	// Two small arcs, like a hare's.
	bool curled = false;
};

// Everything that tells one character from the next.
struct CharacterLook
{
	std::string_view prefix;
	std::string_view crest;
	Paint hair;
	Paint hairTip;
	Paint iris;
	Paint skin = rgb(0xffeadd);
	EyeLook eyes = {};
	MouthLook mouth = {};
	// Shares of the usual width and length of a face.
	double faceWidth = 1;
	double chin = 1;
	// How much of a grown man's jaw and nose.
	double jaw = 0;
	Bangs bangs = Bangs::Swept;
	Back back = Back::Short;
	Ears ears = Ears::None;
	Mark mark = Mark::None;
	Dress dress = Dress::Court;
	Paint robe;
	Paint lining;
	Paint sash;
	Paint skirt;
	Motif motif = Motif::None;
	Prop prop = Prop::None;
	Stance stance = Stance::Hanging;
	// Share of a grown man's shoulders.
	double build = 1;
};

// The look of a character by the name in its paths; the heroine's for a name that nobody has.
const CharacterLook& characterLook(std::string_view prefix);

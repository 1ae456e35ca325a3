#pragma once

#include "InterfaceTools.h"

// Gold lines, old patterns and flowers of which the windows, bars and frames are made.
namespace ui {

// Ends the current path as a raised gold thread.
void goldThread(Canvas& canvas, double width = 1.2);
// Fills and ends the current path with polished lacquer.
void lacquerFill(Canvas& canvas, Paint top = lacquerLight.darker(0.25), Paint bottom = lacquer);
// Adds a rectangle whose corners are cut inward as quarter circles.
void notchedRectangle(Canvas& canvas, double x, double y, double w, double h, double notch);

// Rows of overlapping waves (`size` = width of one), within the clip.
void waves(Canvas& canvas, double size, Paint paint, double lineWidth = 0.6);
// A net of hemp leaves (`size` = side of a triangle), within the clip.
void hempLeaves(Canvas& canvas, double size, Paint paint, double lineWidth = 0.5);
// Flecks of gold leaf, `count` of them, within the clip.
void goldFlecks(Canvas& canvas, int count, Paint paint = palette::gold);

// Adds one petal of a cherry blossom that begins at (x, y) and points up, turned clockwise by `turn`.
void petalPath(Canvas& canvas, double x, double y, double length, double turn);
// A cherry blossom with its stamens.
void blossom(Canvas& canvas, double x, double y, double radius, Paint paint, double turn = 0);
// A bank of clouds as on old picture scrolls: three rounded bars around (x, y).
void cloudBank(Canvas& canvas, double x, double y, double w, double h, Paint paint);

// The sign of yin and yang.
void yinYang(Canvas& canvas, double x, double y, double radius, Paint light, Paint dark, double turn = 0);
// One of the eight signs of three lines: bit 0 = lowest line unbroken.
void trigram(Canvas& canvas, int sign, double x, double y, double w, double h, Paint paint);
// A glass bead in a thin gold ring.
void jewel(Canvas& canvas, double x, double y, double radius, Paint colour);

}

#pragma once

#include "Node.h"

#include <vector>

// Filled convex polygons with an optional border, in the node's own space.
class DrawNode : public Node
{
public:
	bool init() { return true; }
	void clear();
	void addPolygon(
		std::vector<Vec2> points, Colour fill, float fillAlpha, Colour border, float borderAlpha, float borderWidth);

protected:
	void draw(Renderer& renderer, const Shown& shown) override;

private:
	struct Polygon
	{
		std::vector<Vec2> points;
		Colour fill;
		float fillAlpha = 1;
		Colour border;
		float borderAlpha = 1;
		float borderWidth = 0;
	};
	std::vector<Polygon> polygons_;
};

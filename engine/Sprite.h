#pragma once

#include "Node.h"
#include "SheetCache.h"

// Shows a picture, a frame of a sheet, or a part of one. A missing picture shows nothing and measures 1 × 1.
class Sprite : public Node
{
public:
	enum class From
	{
		File,
		Sheet,
	};

	Sprite();
	bool init() { return true; }
	bool init(std::string_view name, From from = From::File);
	bool init(Ref<Texture> texture);

	// The new picture, whole; the content size follows it, the scale stays.
	void setPicture(std::string_view name, From from = From::File);
	void setTexture(Ref<Texture> texture);
	void setFrame(const Frame& frame, std::string_view name = "");
	const Ref<Texture>& texture() const { return texture_; }
	// The name under which the picture was asked for.
	const std::string& picture() const { return picture_; }

	// The shown part, in pixels of the texture; the content size follows it.
	void setTextureRect(Rect rect);
	Rect textureRect() const { return rect_; }

	void setFlippedX(bool flipped) { flippedX_ = flipped; }
	bool flippedX() const { return flippedX_; }
	void setFlippedY(bool flipped) { flippedY_ = flipped; }
	bool flippedY() const { return flippedY_; }

	std::string description() const override { return picture_; }

protected:
	void draw(Renderer& renderer, const Shown& shown) override;
	void letGo() override;

private:
	Ref<Texture> texture_;
	std::string picture_;
	Rect rect_;
	bool flippedX_ = false;
	bool flippedY_ = false;
};

/*
 * Each way of choosing a picture ends in setTextureRect, which also sizes the node, so texture,
 * rectangle and content size change together.
 */
#include "Sprite.h"

#include "Log.h"
#include "Renderer.h"
#include "Stage.h"

Sprite::Sprite()
{
	setAnchor({0.5f, 0.5f});
	setContentSize({1, 1});
}

bool Sprite::init(std::string_view name, From from)
{
	setPicture(name, from);
	return true;
}

bool Sprite::init(Ref<Texture> texture)
{
	setTexture(std::move(texture));
	return true;
}

void Sprite::setPicture(std::string_view name, From from)
{
	if(from == From::File)
		setTexture(TextureCache::shared().load(name));
	else
	{
		const std::optional<Frame> frame = SheetCache::shared().frame(name);
		if(!frame && !name.empty())
			Log::missing(name);
		setFrame(frame.value_or(Frame{}));
	}
	// Comes last, since the calls above overwrite it; a name that wasn't found is kept, too.
	picture_ = name;
}

void Sprite::setTexture(Ref<Texture> texture)
{
	setFrame(Frame::whole(texture), texture ? texture->name() : "");
}

void Sprite::setFrame(const Frame& frame, std::string_view name)
{
	texture_ = frame.texture;
	picture_ = name;
	setTextureRect(frame.rect);
}

void Sprite::setTextureRect(Rect rect)
{
	rect_ = rect;
	// At a scale of 2.1333, 128 pixels measure 60 points; a later change of scale doesn't resize
	// it.
	setContentSize(texture_ ? rect.size() / Stage::shared().contentScale() : Size{1, 1});
}

void Sprite::draw(Renderer& renderer, const Shown& shown)
{
	if(texture_)
		renderer.picture(
			*texture_, rect_, {0, 0, contentSize().width, contentSize().height}, shown, flippedX_, flippedY_);
}

void Sprite::letGo()
{
	// Size and name stay, but draw then shows nothing.
	texture_ = nullptr;
}

/*
 * Sizes the layer to the options and puts the picture in its middle, under tag 1.
 */
#include "LayerImageView.h"

#include "ViewHelper.h"

bool LayerImageView::init(const Options& options)
{
	const Size size = options.size;
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = options.imageName, .size = size, .centre = {size.width / 2, size.height / 2}, .tag = 1});
	return true;
}

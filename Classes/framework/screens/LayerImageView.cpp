#include "LayerImageView.h"

#include "ViewHelper.h"

Ref<LayerImageView> LayerImageView::createLayerImage(std::string_view imageName, Size size)
{
	return create<LayerImageView>(imageName, size);
}

bool LayerImageView::init(std::string_view imageName, Size size)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	add(ViewHelper::createSimpleSprite(imageName, size, {size.width / 2, size.height / 2}), 0, 1);
	return true;
}

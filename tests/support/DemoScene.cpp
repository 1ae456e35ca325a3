/*
 * Puts one scene on the stage that uses many of the engine's nodes at once. demonstration() hands
 * the driver a delegate, which makes DemoScene when the application has launched. init() loads the
 * sheet, works out the scale and height and then adds the parts; the scene is also the source of
 * its list's rows. onEnd() stops the music and releases the sheet that init() took.
 */
#include "DemoScene.h"

#include "Animation.h"
#include "Button.h"
#include "ClipNode.h"
#include "ColourLayer.h"
#include "EditBox.h"
#include "Label.h"
#include "SheetCache.h"
#include "Sound.h"
#include "Sprite.h"
#include "Stage.h"
#include "TableView.h"

#include <array>

namespace {
constexpr std::string_view face = "app_fonts/AozoraMinchoMedium.ttf";
constexpr std::string_view sheet = "balls.plist";
constexpr Colour paper = {244, 232, 208};
constexpr Colour ink = {32, 26, 24};
constexpr std::array<std::string_view, 12> months = {
	"睦月", "如月", "弥生", "卯月", "皐月", "水無月", "文月", "葉月", "長月", "神無月", "霜月", "師走"};

Ref<Sprite> ball(int number, float size)
{
	const Ref<Sprite> sprite = create<Sprite>("ball" + std::to_string(number) + ".png", Sprite::From::Sheet);
	// Scaled by its own width, so the ball gets the wanted size whatever the resolution of the
	// sheet.
	sprite->setScale(size / sprite->contentSize().width);
	return sprite;
}

// All places are points of a scene 320 wide.
class DemoScene : public Node, public TableSource
{
public:
	bool init()
	{
		// Must come before addBalls() and the list, whose sprites are looked up in this sheet by
		// name.
		SheetCache::shared().load(sheet);
		const Rect area = Stage::shared().visibleArea();
		setScale(area.width / 320);
		setPosition(area.origin());
		// The height in scene points, needed by the add methods below. An area of 640 by 960 gives
		// scale 2 and height 480.
		height_ = area.height / area.width * 320;
		add(create<ColourLayer>(paper, 255, Size{320, height_}));
		addTexts();
		addBalls();
		addClip();
		addButton();
		addList();
		addAnimation();
		const Ref<EditBox> box = create<EditBox>(Size{180, 28}, "board.png");
		box->setFont(face, 16);
		box->setPlaceholder("名前を入れる");
		box->setMaximumLength(8);
		place(box, {160, 40});
		sound::playMusic("tune.mp3");
		return true;
	}

protected:
	void onEnd() override
	{
		sound::stopMusic();
		SheetCache::shared().release(sheet);
	}

private:
	// Returns the plain pointer from add(); the local Ref may go, as the scene holds the node from
	// then on.
	template <class T>
	T* place(const Ref<T>& node, Vec2 centre)
	{
		node->setAnchor({0.5f, 0.5f});
		node->setPosition(centre);
		return add(node);
	}

	void addTexts()
	{
		const Ref<Label> title = create<Label>();
		title->initWithStyle("app_fonts/gold.fnt", "小さな舞台");
		// One font pixel is half a point.
		title->setScale(Stage::shared().contentScale() / 2);
		place(title, {160, height_ - 40});
		const Ref<Label> text = create<Label>();
		text->initWithFile(face, "絵と文字、音と動き。\nここから物語が始まる。", 16, Align::Centre);
		text->setColour(ink);
		place(text, {160, height_ - 90});
	}

	void addBalls()
	{
		for(int i = 0; i < 4; ++i)
		{
			Sprite* sprite = place(ball(i, 40), {60.0f + 66 * static_cast<float>(i), height_ - 150});
			sprite->run(action::forever(action::rotateBy(2, 360)));
			// Up and down by the same 20 points, so repeating doesn't make the ball wander. The
			// wait differs, so the rounds last 0.8, 0.9, 1.0 and 1.1 seconds and the balls fall
			// out of step.
			sprite->run(action::forever(action::sequence(action::easeOut(action::moveBy(0.4f, {0, 20}), 2),
				action::easeIn(action::moveBy(0.4f, {0, -20}), 2), action::wait(0.1f * static_cast<float>(i)))));
		}
	}

	void addClip()
	{
		const Ref<Sprite> diamond = create<Sprite>("diamond.png");
		diamond->setScale(90 / diamond->contentSize().width);
		// The diamond is handed over as the shape of the clip, while the stripes are its child.
		// They slide inside it as the whole clip turns.
		const Ref<ClipNode> clip = create<ClipNode>(diamond);
		clip->run(action::forever(action::rotateBy(6, 360)));
		Sprite* stripes = clip->add(create<Sprite>("stripes.png"));
		stripes->setScale(200 / stripes->contentSize().width);
		stripes->run(action::forever(action::sequence(action::moveBy(1, {40, 0}), action::moveBy(1, {-40, 0}))));
		place(clip, {85, height_ - 245});
	}

	void addButton()
	{
		// counter_ is still null when this function is made. It is set at the end of addButton(),
		// before a finger can press anything.
		const Ref<Button> button = create<Button>(create<Sprite>("button.png"), Ref<Sprite>(), [this](Button&) {
			sound::playEffect("click.mp3");
			counter_->setText("押した回数 " + std::to_string(++presses_));
		});
		button->setScale(120 / button->contentSize().width);
		place(button, {230, height_ - 220});
		const Ref<Label> label = create<Label>();
		label->initWithFile(face, "押した回数 0", 15);
		label->setColour(ink);
		// A neighbour of the button, not its child, so the button's scale doesn't touch the
		// lettering.
		counter_ = place(label, {230, height_ - 220});
	}

	void addList()
	{
		const Ref<TableView> list = create<TableView>(this, Size{180, 150});
		list->setPosition({70, 75});
		list->setBounces(true);
		add(list)->reload();
	}

	void addAnimation()
	{
		Animation* hopping = place(create<Animation>("hop.sam"), {230, height_ - 285});
		// Starting the section again at its end makes it loop; it must be set before play().
		hopping->onSectionEnd = [](Animation& animation, const std::string& section) { animation.play(section); };
		hopping->play("hop");
	}

	int rowCount() override { return static_cast<int>(months.size()); }
	// Rows 0, 3, 6 and 9 are 44 high and the others 30, together 416 in a list of 150. So
	// scrolling and uneven rows both get used.
	float rowHeight(int index) override { return index % 3 ? 30 : 44; }
	Ref<TableCell> row(TableView& table, int index) override
	{
		Ref<TableCell> cell = table.reusableCell();
		if(!cell)
			cell = create<TableCell>();
		// A reused cell still has the children of the row it showed before.
		cell->removeAllChildren();
		const float height = rowHeight(index);
		cell->add(
			create<ColourLayer>(index % 2 ? Colour{224, 208, 180} : Colour{236, 222, 196}, 255, Size{180, height}));
		const Ref<Label> label = create<Label>();
		label->initWithFile(face, months[static_cast<size_t>(index)], 16);
		label->setColour(ink);
		label->setAnchor({0, 0.5f});
		label->setPosition({40, height / 2});
		cell->add(label);
		cell->add(ball(index % 4, 20))->setPosition({20, height / 2});
		return cell;
	}

	// Not owned: it points to a child of this scene.
	Label* counter_ = nullptr;
	float height_ = 0;
	int presses_ = 0;
};

class DemoDelegate : public ApplicationDelegate
{
public:
	bool onLaunched() override
	{
		const Ref<Node> root = create<Node>();
		root->add(create<DemoScene>());
		Stage::shared().setRoot(root);
		return true;
	}
};
}

// Only this hook is filled in, so driver calls such as scene() or battle() answer false. Without a
// sceneToStage hook the driver scales by a width of 320, just as DemoScene does.
DrivenProgram demonstration()
{
	return {.makeDelegate = [] { return std::make_unique<DemoDelegate>(); }};
}

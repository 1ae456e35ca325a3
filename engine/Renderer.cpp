/*
 * Collects a frame's shapes as quads and draws them in batches with OpenGL. Between begin and end,
 * pictures, fills and polygons become four tinted corners that go into the list of the shared
 * State; nothing is drawn yet. At the end the list tells whether the frame repeats itself, and if
 * it has to be drawn, its ordered quads go into one vertex buffer and drawBatches walks the
 * batches. A frame must be begun before shapes are added, as the choice of sampling needs its
 * scale. Constructor, destructor and end need a current OpenGL context.
 */
#include "Renderer.h"

#include "DrawList.h"
#include "GlyphCache.h"
#include "Log.h"
#include "SheetCache.h"

#include <GLES2/gl2.h>

#include <cmath>

namespace {
// Indices have 16 bits, so that many quads can be reached from one place of the buffer.
constexpr size_t quadsInReach = 16384;
// In pixels: nearer than this to a whole number counts as one.
constexpr float nearlyWhole = 0.02f;

using Sampling = Texture::Sampling;
using Use = DrawList::Use;

// All programs are made of these two; `MASKED` and `STENCIL` tell them apart.
constexpr const char* vertexSource = R"(
attribute vec2 place;
attribute vec2 source;
attribute vec4 colour;
uniform vec4 view;
varying vec2 at;
varying vec4 tint;
#ifdef MASKED
uniform vec3 maskX;
uniform vec3 maskY;
varying vec2 maskAt;
#endif
void main()
{
	gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
	at = source;
	tint = colour;
#ifdef MASKED
	maskAt = vec2(dot(vec3(place, 1.0), maskX), dot(vec3(place, 1.0), maskY));
#endif
})";

// The stencil variant has to discard, since a pixel that is merely transparent would still change
// the stencil. The limit lies below 1/255, about 0.0039, so the faintest alpha that a byte can
// hold still counts.
constexpr const char* fragmentSource = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture;
varying vec2 at;
varying vec4 tint;
#ifdef MASKED
uniform sampler2D mask;
varying vec2 maskAt;
#endif
void main()
{
	gl_FragColor = texture2D(picture, at) * tint;
#ifdef MASKED
	gl_FragColor *= texture2D(mask, maskAt).a;
#endif
#ifdef STENCIL
	if(gl_FragColor.a < 0.002)
		discard;
#endif
})";

// The colours of the textures are multiplied with their alpha, so the tint is, too.
uint32_t tintOf(const Shown& shown)
{
	// Adding 127 before the division rounds to the nearest: 200 at an opacity of 128 gives 25727 /
	// 255 = 100. Red takes the lowest byte, so that a little-endian memory holds red, green, blue,
	// alpha in the order in which the vertex attribute reads them.
	const unsigned opacity = shown.opacity;
	const auto part = [opacity](unsigned value) { return (value * opacity + 127) / 255; };
	return part(shown.colour.red) | part(shown.colour.green) << 8 | part(shown.colour.blue) << 16 | opacity << 24;
}

// Builds a program from the two common sources with `definition` put before each. When linking
// fails, this is logged and the program is returned all the same.
unsigned compile(const char* definition)
{
	const unsigned program = glCreateProgram();
	for(const auto& [kind, source] :
		{std::pair(GL_VERTEX_SHADER, vertexSource), std::pair(GL_FRAGMENT_SHADER, fragmentSource)})
	{
		const unsigned shader = glCreateShader(kind);
		const std::array parts = {definition, source};
		glShaderSource(shader, parts.size(), parts.data(), nullptr);
		glCompileShader(shader);
		glAttachShader(program, shader);
		// Only marks the shader: it lives on as long as it is attached to the program.
		glDeleteShader(shader);
	}
	// Places count only when they are bound before linking. The same numbers in all programs let
	// one vertex layout serve them all.
	glBindAttribLocation(program, 0, "place");
	glBindAttribLocation(program, 1, "source");
	glBindAttribLocation(program, 2, "colour");
	glLinkProgram(program);
	int linked = 0;
	glGetProgramiv(program, GL_LINK_STATUS, &linked);
	if(!linked)
		Log::error("the graphics refuse the shaders");
	return program;
}

bool drawsInSoftware()
{
	// Without a name from the graphics the text is empty, matches none of the known ones, and the
	// answer is false.
	const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
	const std::string_view renderer = name ? name : "";
	constexpr std::array known = {"llvmpipe", "softpipe", "SwiftShader", "Software"};
	return std::any_of(
		known.begin(), known.end(), [=](const char* one) { return renderer.find(one) != std::string_view::npos; });
}

// Where in the buffer the corners begin that the next calls draw.
void startVerticesAt(size_t start)
{
	// The pointers are offsets into the buffer bound to GL_ARRAY_BUFFER at this moment, so the
	// vertex buffer must be bound before. The colour's bytes are normalized, 255 becoming 1.
	const auto at = [start](size_t offset) { return reinterpret_cast<const void*>(start + offset); };
	glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, place)));
	glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, source)));
	glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), at(offsetof(Vertex, colour)));
}
}

struct Renderer::State
{
	unsigned pictureProgram = 0;
	unsigned maskedProgram = 0;
	unsigned stencilProgram = 0;
	int maskX = 0;
	int maskY = 0;
	unsigned vertexBuffer = 0;
	unsigned indexBuffer = 0;
	Ref<Texture> blank;
	bool isSoftware = false;

	// The window's size and its corner are in pixels, the view is in points of the stage.
	Size window;
	Vec2 origin;
	Rect view;
	float pixelsPerPoint = 1;
	DrawList list;

	// For a picture between two sides that start from a corner.
	Sampling samplingFor(const Rect& source, Vec2 corner, Vec2 across, Vec2 up) const
	{
		// The cross product of the two sides is the area of the picture on the window, whatever
		// its rotation. Multiplied twice by the scale it is in pixels and can be compared with the
		// area of the source.
		const float scale = pixelsPerPoint;
		const float pixels = std::abs(across.x * up.y - across.y * up.x) * scale * scale;
		if(pixels < source.width * source.height * Texture::shrunkArea)
			return Sampling::Shrunk;
		const auto whole = [](float pixel) { return std::abs(pixel - std::nearbyint(pixel)) < nearlyWhole; };
		// Exact needs an upright picture, one source pixel for one window pixel, and a corner on
		// the pixel grid. At 2 pixels a point, a source 100 wide has to be 50 points wide.
		const bool exact = across.y == 0 && up.x == 0 && std::abs(across.x * scale - source.width) < nearlyWhole &&
						   std::abs(up.y * scale - source.height) < nearlyWhole && whole((corner.x - view.x) * scale) &&
						   whole((corner.y - view.y) * scale);
		return exact ? Sampling::Exact : Sampling::Smooth;
	}

	// Smaller versions of a sheet mix neighbours: so far from its edge a frame is free of them.
	float insetFor(const Rect& source, Vec2 across, Vec2 up) const
	{
		// Counts the source pixels that fall on one window pixel along each side. A frame of 200 ×
		// 100 shown on 50 × 50 pixels gives 4 and 2, so the inset is 4. The lower limit of 1
		// avoids a division by zero, and a quarter of the shorter side is the most that is cut, so
		// at least half of the frame remains.
		const float wide = source.width / std::max(std::hypot(across.x, across.y) * pixelsPerPoint, 1.0f);
		const float high = source.height / std::max(std::hypot(up.x, up.y) * pixelsPerPoint, 1.0f);
		return std::min(std::max(wide, high), std::min(source.width, source.height) / 4);
	}

	// Brings the graphics into the state that a batch needs: program, colour writes and stencil
	// test. What doesn't draw writes no colour and changes the stencil alone.
	void use(const DrawList::Setting& setting) const
	{
		const bool draws = setting.use == Use::Draw;
		if(setting.mask >= 0)
			useMask(list.masks()[static_cast<size_t>(setting.mask)]);
		else
			glUseProgram(draws ? pictureProgram : stencilProgram);
		glColorMask(draws, draws, draws, draws);
		if(draws && setting.depth == 0)
			return glDisable(GL_STENCIL_TEST);
		glEnable(GL_STENCIL_TEST);
		// Only pixels whose count equals the depth pass, so a nested clip can grow only inside its
		// outer one. A pixel once raised no longer matches, so overlapping shapes of one stencil
		// don't count twice.
		glStencilFunc(GL_EQUAL, setting.depth, 0xff);
		// Indexed by the value of the use: 0 keeps the count, 1 raises it, 2 lowers it. The order
		// must match that of the enumeration.
		constexpr std::array<unsigned, 3> changes = {GL_KEEP, GL_INCR, GL_DECR};
		glStencilOp(GL_KEEP, GL_KEEP, changes[static_cast<size_t>(setting.use)]);
	}

	void useMask(const DrawList::Mask& mask) const
	{
		glActiveTexture(GL_TEXTURE1);
		mask.texture->bind(mask.sampling);
		// The batches bind their pictures to the active unit, so it has to be the first again.
		glActiveTexture(GL_TEXTURE0);
		glUseProgram(maskedProgram);
		// The two rows of the map, each multiplied with (x, y, 1) in the shader: the first gives
		// a·x + c·y + map.x.
		glUniform3f(maskX, mask.map.a, mask.map.c, mask.map.x);
		glUniform3f(maskY, mask.map.b, mask.map.d, mask.map.y);
	}
};

Renderer::Renderer() : state_(std::make_unique<State>())
{
	State& state = *state_;
	state.isSoftware = drawsInSoftware();
	state.pictureProgram = compile("");
	state.stencilProgram = compile("#define STENCIL\n");
	state.maskedProgram = compile("#define MASKED\n");
	state.maskX = glGetUniformLocation(state.maskedProgram, "maskX");
	state.maskY = glGetUniformLocation(state.maskedProgram, "maskY");
	// Uniforms are set on the program in use. The mask reads from unit 1, while the picture's
	// sampler keeps its initial unit 0.
	glUseProgram(state.maskedProgram);
	glUniform1i(glGetUniformLocation(state.maskedProgram, "mask"), 1);

	// Two triangles for each quad: quad 1 gets 4, 5, 6 and 4, 6, 7. The last corner of the last
	// quad is 16383 · 4 + 3 = 65535, just what 16 bits can hold.
	std::vector<uint16_t> indices;
	indices.reserve(quadsInReach * 6);
	for(size_t quad = 0; quad < quadsInReach; quad++)
		for(const size_t corner : {0, 1, 2, 0, 2, 3})
			indices.push_back(static_cast<uint16_t>(quad * 4 + corner));
	glGenBuffers(1, &state.vertexBuffer);
	glGenBuffers(1, &state.indexBuffer);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, state.indexBuffer);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint16_t)), indices.data(),
		GL_STATIC_DRAW);

	// Plain shapes use this white texture, so that they share the picture program and show their
	// tint unchanged.
	const std::vector<uint8_t> light(4 * 4 * 4, 255);
	state.blank = create<Texture>("blank", 4, 4, light.data());
}

// The graphics go with the renderer, and all that was loaded into them.
Renderer::~Renderer()
{
	// The caches are shared and don't belong to the renderer, so they are emptied here by hand,
	// while the graphics still exist.
	GlyphCache::shared().clear();
	SheetCache::shared().clear();
	TextureCache::shared().clear();
	state_->list.clear();
	state_->blank = nullptr;
	glDeleteBuffers(1, &state_->vertexBuffer);
	glDeleteBuffers(1, &state_->indexBuffer);
	for(const unsigned program : {state_->pictureProgram, state_->maskedProgram, state_->stencilProgram})
		glDeleteProgram(program);
}

void Renderer::begin(Size windowPixels, const Rect& visibleArea, Vec2 corner)
{
	state_->origin = corner;
	state_->window = windowPixels;
	state_->view = visibleArea;
	// Taken from the width alone and used for both directions, so window and area must have the
	// same proportions. 1600 pixels over 800 points give 2. The width of the area must not be
	// zero.
	state_->pixelsPerPoint = windowPixels.width / visibleArea.width;
	state_->list.begin(visibleArea, state_->pixelsPerPoint);
}

bool Renderer::end(bool always)
{
	State& state = *state_;
	// Stands before the early return, so that it happens for skipped frames, too.
	GlyphCache::shared().upload();
	if(state.list.repeatsItself() && !always)
	{
		state.list.clear();
		return false;
	}

	glViewport(static_cast<int>(state.origin.x), static_cast<int>(state.origin.y), static_cast<int>(state.window.width),
		static_cast<int>(state.window.height));
	// Clearing obeys the scissor and the write masks but not the viewport. With these reset, the
	// whole surface turns black, also around a stage that fills only a part of it.
	glDisable(GL_SCISSOR_TEST);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glColorMask(true, true, true, true);
	glStencilMask(0xff);
	glClearColor(0, 0, 0, 1);
	glClear(state.list.usesStencil() ? GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : GL_COLOR_BUFFER_BIT);
	glEnable(GL_BLEND);
	// The colours are already multiplied with their alpha, so the source is added as it is.
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glActiveTexture(GL_TEXTURE0);

	const Rect& view = state.view;
	// Maps the view to the range from -1 to 1. With view.x = -100 and a width of 1000, x is 0.002
	// and the shift -0.8, so -100 lands on -1 and 900 on 1. Uniforms belong to a program, so all
	// three get it.
	const float x = 2 / view.width;
	const float y = 2 / view.height;
	for(const unsigned program : {state.stencilProgram, state.maskedProgram, state.pictureProgram})
	{
		glUseProgram(program);
		glUniform4f(glGetUniformLocation(program, "view"), x, y, -1 - view.x * x, -1 - view.y * y);
	}

	const std::vector<Quad>& quads = state.list.orderedQuads();
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, state.indexBuffer);
	glBindBuffer(GL_ARRAY_BUFFER, state.vertexBuffer);
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size() * sizeof(Quad)), quads.data(), GL_STREAM_DRAW);
	for(unsigned attribute = 0; attribute < 3; attribute++)
		glEnableVertexAttribArray(attribute);
	drawBatches();
	// The list would keep pictures that nothing shows any more.
	state.list.clear();
	return true;
}

// Walks the batches along the uploaded quads; `first` counts on across batches, so these must
// follow each other in the order of the quads. Expects the buffers bound and blending switched on,
// as end leaves them.
void Renderer::drawBatches()
{
	const State& state = *state_;
	lastDrawCalls_ = 0;
	size_t first = 0;
	// No real reach has this value, so the first quad sets the vertex pointers.
	size_t reach = SIZE_MAX;
	DrawList::Setting setting;
	state.use(setting);
	bool opaque = false;
	for(const DrawList::Batch& batch : state.list.batches())
	{
		if(!(batch.setting == setting))
			state.use(setting = batch.setting);
		if(batch.opaque != std::exchange(opaque, batch.opaque))
			batch.opaque ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
		batch.texture->bind(batch.sampling);
		for(size_t left = batch.quads; left > 0;)
		{
			// A batch may cross the reach of the indices. One of 20000 quads from the start takes
			// two calls: 16384, then 3616 after the pointers have moved on by 16384 quads.
			if(first / quadsInReach != reach)
			{
				reach = first / quadsInReach;
				startVerticesAt(reach * quadsInReach * sizeof(Quad));
			}
			const size_t place = first % quadsInReach;
			const size_t count = std::min(left, quadsInReach - place);
			glDrawElements(GL_TRIANGLES, static_cast<int>(count * 6), GL_UNSIGNED_SHORT,
				reinterpret_cast<const void*>(place * 6 * sizeof(uint16_t)));
			lastDrawCalls_++;
			first += count;
			left -= count;
		}
	}
	// Goes back to the default setting, so that the last batch's masks and stencil test don't
	// linger.
	state.use({});
}

void Renderer::picture(
	const Texture& texture, const Rect& source, const Rect& place, const Shown& shown, bool flippedX, bool flippedY)
{
	if(shown.opacity == 0)
		return;
	const Transform& map = shown.transform;
	const Vec2 corner = map.apply({place.x, place.y});
	// The sides are directions, so they take only the linear part of the transform and not its
	// shift.
	const Vec2 across = {map.a * place.width, map.b * place.width};
	const Vec2 up = {map.c * place.height, map.d * place.height};
	const Sampling sampling = state_->samplingFor(source, corner, across, up);

	const auto width = static_cast<float>(texture.width());
	const auto height = static_cast<float>(texture.height());
	// A picture that takes the whole texture has no neighbours to keep out, so it needs no inset.
	const bool part = source.width < width || source.height < height;
	const float inset = sampling == Sampling::Shrunk && part ? state_->insetFor(source, across, up) : 0;
	// In a texture 256 wide, a frame at 64 with a width of 64 and an inset of 2 reaches from
	// 66/256 to 126/256. Rows count from the top, so the lower corners take `bottom`. Flipping
	// swaps only these places and leaves the corners where they are.
	float left = (source.x + inset) / width;
	float right = (source.x + source.width - inset) / width;
	float top = (source.y + inset) / height;
	float bottom = (source.y + source.height - inset) / height;
	if(flippedX)
		std::swap(left, right);
	if(flippedY)
		std::swap(top, bottom);

	const uint32_t tint = tintOf(shown);
	state_->list.add(texture, sampling,
		{{
			{corner, {left, bottom}, tint},
			{corner + across, {right, bottom}, tint},
			{corner + across + up, {right, top}, tint},
			{corner + up, {left, top}, tint},
		}});
}

void Renderer::fill(const Rect& place, const Shown& shown)
{
	const float right = place.x + place.width;
	const float top = place.y + place.height;
	polygon(std::array{Vec2{place.x, place.y}, Vec2{right, place.y}, Vec2{right, top}, Vec2{place.x, top}}, shown);
}

// Splits the polygon into a fan of quads around its first point, which is why it has to be convex.
// Four points make one quad. Five make 0, 1, 2, 3 and 0, 3, 4, 4, where the repeated last point
// leaves a triangle without area. Fewer than three points draw nothing.
void Renderer::polygon(std::span<const Vec2> points, const Shown& shown)
{
	if(points.size() < 3 || shown.opacity == 0)
		return;
	const uint32_t tint = tintOf(shown);
	const auto corner = [&](size_t i) {
		return Vertex{shown.transform.apply(points[std::min(i, points.size() - 1)]), {0.5f, 0.5f}, tint};
	};
	for(size_t i = 1; i + 1 < points.size(); i += 2)
		state_->list.add(*state_->blank, Sampling::Exact, {{corner(0), corner(i), corner(i + 1), corner(i + 2)}});
}

void Renderer::beginClip(const std::function<void()>& stencil)
{
	state_->list.beginClip(stencil);
}

void Renderer::endClip()
{
	state_->list.endClip();
}

void Renderer::beginClip(const Rect& area)
{
	state_->list.beginClip(area);
}

void Renderer::endRectClip()
{
	state_->list.endRectClip();
}

bool Renderer::isSoftware() const
{
	return state_->isSoftware;
}

float Renderer::pixelsPerPoint() const
{
	return state_->pixelsPerPoint;
}

Vec2 Renderer::onPixel(Vec2 point) const
{
	// The grid starts at the view's corner, so the point is measured from there. With a view from
	// 0 and 2 pixels a point, 10.3 becomes 20.6, then 21, and answers 10.5.
	const Rect& view = state_->view;
	const float scale = state_->pixelsPerPoint;
	return {std::round((point.x - view.x) * scale) / scale + view.x,
		std::round((point.y - view.y) * scale) / scale + view.y};
}

std::vector<uint8_t> Renderer::readPixels() const
{
	const int width = static_cast<int>(state_->window.width);
	const int height = static_cast<int>(state_->window.height);
	const size_t row = static_cast<size_t>(width) * 4;
	std::vector<uint8_t> pixels(row * height);
	glReadPixels(static_cast<int>(state_->origin.x), static_cast<int>(state_->origin.y), width, height, GL_RGBA,
		GL_UNSIGNED_BYTE, pixels.data());
	// OpenGL answers rows from the bottom, so they are swapped in pairs; with an odd height the
	// middle one stays.
	for(int y = 0; y < height / 2; y++)
		std::swap_ranges(pixels.begin() + y * row, pixels.begin() + (y + 1) * row, pixels.end() - (y + 1) * row);
	// Whatever alpha the drawing left behind, the answer is opaque.
	for(size_t alpha = 3; alpha < pixels.size(); alpha += 4)
		pixels[alpha] = 255;
	return pixels;
}

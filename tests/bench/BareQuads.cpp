/*
 * Draws a fixed set of textured quads with few OpenGL ES calls. The constructor links the program
 * and uploads four corners and six indices for each quad; draw() sets the state it needs and
 * issues a single draw call. The same context must be current from construction to destruction,
 * and the texture must outlive the object, which keeps only its handle.
 */
#include "BareQuads.h"

#include "Texture.h"

#include <GLES2/gl2.h>
#include <cstddef>

namespace {
constexpr const char* vertexSource = R"(
attribute vec2 place;
attribute vec2 source;
attribute vec4 colour;
varying vec2 at;
varying vec4 tint;
void main()
{
	gl_Position = vec4(place, 0.0, 1.0);
	at = source;
	tint = colour;
})";

constexpr const char* fragmentSource = R"(
precision highp float;
uniform sampler2D picture;
varying vec2 at;
varying vec4 tint;
void main()
{
	gl_FragColor = texture2D(picture, at) * tint;
})";

// draw() describes this layout to OpenGL by offsetof and sizeof. The default colour arrives in the
// shader as four times 1.0 and leaves the picture as it is.
struct Corner
{
	Vec2 place;
	Vec2 source;
	uint32_t colour = 0xffffffff;
};
}

BareQuads::BareQuads(const Texture& texture, const Rect& source, const std::vector<Quad>& quads, Size window)
	: texture_(texture.handle()), program_(glCreateProgram()), count_(static_cast<int>(quads.size()) * 6)
{
	for(const auto& [kind, text] : {std::pair(GL_VERTEX_SHADER, vertexSource), {GL_FRAGMENT_SHADER, fragmentSource}})
	{
		const unsigned shader = glCreateShader(kind);
		glShaderSource(shader, 1, &text, nullptr);
		glCompileShader(shader);
		glAttachShader(program_, shader);
		// Only marks the shader: it lives on while it is attached and goes with the program.
		glDeleteShader(shader);
	}
	// Locations count only if bound before linking; draw() uses the same three numbers.
	glBindAttribLocation(program_, 0, "place");
	glBindAttribLocation(program_, 1, "source");
	glBindAttribLocation(program_, 2, "colour");
	glLinkProgram(program_);

	std::vector<Corner> corners;
	std::vector<uint16_t> order;
	for(const Quad& quad : quads)
	{
		// Two triangles sharing the edge 1-2. The indices build on the corners stored so far, so
		// the second quad gets 4 5 6 6 5 7. With 16 bits they reach 16,384 quads.
		for(const int corner : {0, 1, 2, 2, 1, 3})
			order.push_back(static_cast<uint16_t>(corners.size() + static_cast<size_t>(corner)));
		// Maps lengths to -1..1: in a window 320 wide, x = 80 becomes -0.5. Bit 0 of i picks the
		// right side, bit 1 the far end of the source's height.
		for(int i = 0; i < 4; ++i)
			corners.push_back({{quad.corners[i].x / window.width * 2 - 1, quad.corners[i].y / window.height * 2 - 1},
				{source.x + (i & 1 ? source.width : 0), source.y + (i & 2 ? source.height : 0)}});
	}
	glGenBuffers(2, buffers_);
	glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
	glBufferData(
		GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof(Corner)), corners.data(), GL_STATIC_DRAW);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(order.size() * sizeof(uint16_t)), order.data(),
		GL_STATIC_DRAW);
}

BareQuads::~BareQuads()
{
	glDeleteBuffers(2, buffers_);
	glDeleteProgram(program_);
}

void BareQuads::draw() const
{
	glClear(GL_COLOR_BUFFER_BIT);
	glUseProgram(program_);
	glEnable(GL_BLEND);
	// Suits colours already multiplied by their alpha.
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glBindTexture(GL_TEXTURE_2D, texture_);
	glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
	const auto attribute = [](unsigned index, int size, GLenum type, bool isShare, size_t offset) {
		glEnableVertexAttribArray(index);
		glVertexAttribPointer(index, size, type, isShare, sizeof(Corner), reinterpret_cast<const void*>(offset));
	};
	attribute(0, 2, GL_FLOAT, false, offsetof(Corner, place));
	attribute(1, 2, GL_FLOAT, false, offsetof(Corner, source));
	attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Corner, colour));
	glDrawElements(GL_TRIANGLES, count_, GL_UNSIGNED_SHORT, nullptr);
}

/*
 * Encodes a recording to MP3 in memory with LAME. The order is fixed: settings,
 * `lame_init_params`, the samples, the flush, and last the tag frame. Each failure on the way
 * gives an empty string.
 */
#include "SoundEncoder.h"

#include <lame/lame.h>

#include <memory>

namespace packing {
namespace {
// Lets the unique_ptr free the encoder on every early return, too.
struct CloseEncoder
{
	void operator()(lame_global_flags* encoder) const { lame_close(encoder); }
};
}

std::string encodeMp3(const Recording& recording, int kilobits)
{
	const std::unique_ptr<lame_global_flags, CloseEncoder> encoder(lame_init());
	const bool stereo = !recording.right.empty();
	if(!encoder || recording.left.empty())
		return "";
	lame_set_in_samplerate(encoder.get(), soundRate);
	lame_set_out_samplerate(encoder.get(), soundRate);
	lame_set_num_channels(encoder.get(), stereo ? 2 : 1);
	lame_set_mode(encoder.get(), stereo ? JOINT_STEREO : MONO);
	lame_set_brate(encoder.get(), kilobits);
	lame_set_quality(encoder.get(), 5);
	// The first frame tells players what to skip at both ends, so that loops close without a gap.
	lame_set_bWriteVbrTag(encoder.get(), 1);
	if(lame_init_params(encoder.get()) < 0)
		return "";

	const auto count = static_cast<int>(recording.left.size());
	// LAME's own bound for the worst case: 44100 samples get 55125 + 7200 = 62325 bytes.
	std::string bytes(recording.left.size() * 5 / 4 + 7200, '\0');
	auto* const out = reinterpret_cast<unsigned char*>(bytes.data());
	// Must be as long as the left side, since `count` holds for both.
	const float* const right = stereo ? recording.right.data() : recording.left.data();
	const int body = lame_encode_buffer_ieee_float(
		encoder.get(), recording.left.data(), right, count, out, static_cast<int>(bytes.size()));
	if(body < 0)
		return "";
	const int end = lame_encode_flush(encoder.get(), out + body, static_cast<int>(bytes.size()) - body);
	if(end < 0)
		return "";
	bytes.resize(static_cast<size_t>(body + end));
	// Fills the frame that LAME kept free at the start; the totals are known only after the flush.
	lame_get_lametag_frame(encoder.get(), reinterpret_cast<unsigned char*>(bytes.data()), bytes.size());
	return bytes;
}
}

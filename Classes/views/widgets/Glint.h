#pragma once

// When a button glints: soon after it has appeared, and then at regular intervals.
struct Glint
{
	// Once a frame; true when it is time.
	bool step()
	{
		if(++frame_ != 0)
			return false;
		frame_ = -period;
		return true;
	}

private:
	static constexpr int first = 30;
	static constexpr int period = 140;
	int frame_ = -first;
};

/*
 * Mixes up to 48 channels into the buffer of the audio thread, while callers start and steer them
 * by number. One mutex guards the shared state, so changes take effect between two buffers. A
 * number is valid only for one use of its channel; once that has ended, calls with it do nothing.
 * Fill parks finished samples in `ended` instead of releasing them itself, and Start, AddPage and
 * Reset clear that list.
 */
#include "platform/sound/SoundMixer.h"
#include "platform/sound/Synth.h"
#include <algorithm>
#include <cmath>

SoundMixer& SoundMixer::Get() {
    static SoundMixer& mixer = *new SoundMixer; // never destroyed, since the audio thread may outlive main
    return mixer;
}

uint32_t SoundMixer::Start(std::shared_ptr<const SoundSamples> samples, StereoVolume volume, float pitch, bool loops,
                           float fade, float start) {
    std::lock_guard lock(mutex);
    ended.clear();
    for (size_t i = 0; i < channels.size(); i++) {
        Channel& channel = channels[i];
        // Null samples or fewer than two of them rule out each channel in turn, so the result is
        // then 0 as well.
        if (channel.samples || !samples || samples->Count() < 2)
            continue;
        channel.samples = std::move(samples);
        // `start` is a fraction of the clip: 0.5 of 101 samples begins at sample 50.
        channel.position = std::floor(start * static_cast<float>(channel.samples->Count() - 1));
        channel.earlier = 0;
        channel.pitch = pitch;
        channel.loops = loops;
        channel.isHeld = false;
        channel.now = channel.goal = volume;
        // A fade of 0.5 s starts silent and adds 1/22050 per frame. Without a fade the step is 0
        // and the volume stays at 1.
        channel.fadeVolume = fade > 0 ? 0 : 1;
        channel.fadeStep = fade > 0 ? 1 / (fade * rate) : 0;
        channel.use = (channel.use + 1) & 0xFFFFFF;
        // Use 1 of channel 3 becomes 1 * 48 + 3 + 1 = 52, which Find splits again into 51 % 48 = 3
        // and 51 / 48 = 1. Adding 1 keeps 0 free for "none", and the 24-bit mask on `use` keeps
        // the product within 32 bits.
        return channel.use * static_cast<uint32_t>(channels.size()) + static_cast<uint32_t>(i) + 1;
    }
    return 0;
}

SoundMixer::Channel* SoundMixer::Find(uint32_t number) {
    if (number == 0)
        return nullptr;
    Channel& channel = channels[(number - 1) % channels.size()];
    return channel.samples && channel.use == (number - 1) / channels.size() ? &channel : nullptr;
}

void SoundMixer::Change(uint32_t number, StereoVolume volume, float pitch) {
    std::lock_guard lock(mutex);
    if (Channel* channel = Find(number)) {
        // Only the goal changes here. Add slides towards it during the next buffer, since a sudden
        // jump would click.
        channel->goal = volume;
        channel->pitch = pitch;
    }
}

bool SoundMixer::WantsPage(uint32_t number) {
    std::lock_guard lock(mutex);
    const Channel* channel = Find(number);
    return channel && channel->samples->hasNextPage && !channel->next;
}

void SoundMixer::AddPage(uint32_t number, std::shared_ptr<const SoundSamples> page) {
    std::lock_guard lock(mutex);
    ended.clear();
    if (Channel* channel = Find(number))
        channel->next = std::move(page);
}

void SoundMixer::Hold(uint32_t number, bool on, float fade) {
    std::lock_guard lock(mutex);
    Channel* channel = Find(number);
    if (!channel || channel->isHeld == on)
        return;
    channel->isHeld = on;
    // The minimum of 5 ms, about 220 frames, avoids a click and a division by zero.
    channel->fadeStep = (on ? -1 : 1) / (std::max(fade, 0.005f) * rate);
}

void SoundMixer::Stop(uint32_t number, float fade) {
    std::lock_guard lock(mutex);
    if (Channel* channel = Find(number)) {
        // Fill does not release a held channel, so a sound stopped during a pause must lose its
        // hold to be freed.
        channel->isHeld = false;
        channel->fadeStep = -1 / (std::max(fade, 0.005f) * rate);
    }
}

float SoundMixer::Played(uint32_t number) {
    std::lock_guard lock(mutex);
    const Channel* channel = Find(number);
    // Counts seconds of the recording and not of real time: at pitch 2 it advances twice as fast.
    return channel ? static_cast<float>((channel->earlier + channel->position) / channel->samples->rate) : 0;
}

void SoundMixer::Reset() {
    std::lock_guard lock(mutex);
    for (Channel& channel : channels)
        channel.samples = channel.next = nullptr;
    ended.clear();
    isPaused = false;
    gain = 1;
}

void SoundMixer::SetPaused(bool on) {
    std::lock_guard lock(mutex);
    isPaused = on;
}

void SoundMixer::Fill(std::span<float> stereo) {
    std::ranges::fill(stereo, 0.0f);
    std::lock_guard lock(mutex);
    if (isPaused)
        return;
    for (Channel& channel : channels)
        if (channel.samples)
            Add(channel, stereo);
    // The negative step tells a sound that has faded out from one at the very beginning of its
    // fade-in, whose volume is 0 too.
    for (Channel& channel : channels)
        if (channel.samples && !channel.isHeld && channel.fadeVolume <= 0 && channel.fadeStep < 0) {
            ended.push_back(std::move(channel.samples));
            ended.push_back(std::move(channel.next));
            channel.samples = channel.next = nullptr;
        }

    // Lower the overall volume when many sounds add up: within milliseconds, because soft clipping distorts the peaks
    // until then. It rises slowly.
    constexpr float falling = 128; // samples
    float loudest = 0;
    for (float value : stereo)
        loudest = std::max(loudest, std::abs(value));
    // A peak of 1.8 asks for a gain of 0.5. The way back is limited to 0.02 per buffer, so from
    // 0.5 to 1 takes 25 buffers.
    const float goal = std::min(loudest > 0.9f ? 0.9f / loudest : 1, gain + 0.02f);
    const float step = (goal - gain) / (goal < gain ? falling : static_cast<float>(stereo.size()));
    for (float& value : stereo) {
        value = Synth::SoftClip(value * gain);
        gain = step < 0 ? std::max(gain + step, goal) : gain + step;
    }
    // Lands exactly on the goal, even if rounding or a buffer shorter than the fall left a
    // remainder.
    gain = goal;
}

bool SoundMixer::StartNextPage(Channel& channel) {
    auto count = static_cast<double>(channel.samples->Count());
    if (channel.samples->hasNextPage) {
        // The position stays where it is, so the sound is silent until AddPage delivers and then
        // continues without a gap in its samples.
        if (!channel.next)
            return false;
        // One less than the count, because the pages share a sample: position 999.25 in a page of
        // 1000 becomes 0.25 in the next.
        channel.position -= count - 1;
        channel.earlier += count - 1;
        ended.push_back(std::exchange(channel.samples, std::exchange(channel.next, nullptr)));
    } else if (channel.loops) {
        // Keeps the fraction beyond the end, so that the loop doesn't drift.
        channel.position = std::fmod(channel.position, count);
    } else {
        // This is the state in which Fill releases the channel, right after mixing it.
        channel.fadeVolume = 0;
        channel.fadeStep = -1;
        return false;
    }
    return true;
}

void SoundMixer::Add(Channel& channel, std::span<float> stereo) {
    size_t frames = stereo.size() / 2;
    float steps = 1 / static_cast<float>(frames);
    StereoVolume volume = channel.now;
    StereoVolume change{(channel.goal.left - volume.left) * steps, (channel.goal.right - volume.right) * steps};
    // A held channel moves on until its fade has reached 0, then keeps its position for resuming.
    for (size_t i = 0; i < frames && !(channel.isHeld && channel.fadeVolume <= 0); i++) {
        // The shared last sample of a page is not played here, but still serves as the neighbour
        // for interpolation.
        size_t count = channel.samples->Count() - (channel.samples->hasNextPage ? 1 : 0);
        if (channel.position >= static_cast<double>(count) && !StartNextPage(channel))
            break;
        const SoundSamples& samples = *channel.samples;
        auto position = static_cast<size_t>(channel.position);
        // After the last sample a loop blends into its first one; other sounds repeat the last.
        size_t next = position + 1 < samples.Count() ? position + 1 : channel.loops ? 0 : position;
        float part = static_cast<float>(channel.position - static_cast<double>(position));
        auto at = [&](size_t side) {
            size_t channels = static_cast<size_t>(samples.channels);
            float a = samples.values[position * channels + side], b = samples.values[next * channels + side];
            return (a + (b - a) * part) * (channel.fadeVolume / 32768);
        };
        float left = at(0), right = samples.channels == 2 ? at(1) : left;
        stereo[2 * i] += left * volume.left;
        stereo[2 * i + 1] += right * volume.right;
        volume.left += change.left;
        volume.right += change.right;
        channel.fadeVolume = std::clamp(channel.fadeVolume + channel.fadeStep, 0.0f, 1.0f);
        // A recording at 22050 Hz advances by half a sample per frame at pitch 1.
        channel.position += static_cast<double>(channel.pitch) * samples.rate / rate;
    }
    channel.now = channel.goal;
}

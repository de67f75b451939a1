// Does gear keep pace with the chapters? Ten players spend two months at the home server, three runs an evening. The
// program tells how far they are after some evenings, and with what share of the gear that a chapter asks for they come
// to it and play it five evenings later. `pace 7` tells of each evening of the seventh,
// `pace things` of what each thing is worth.
#include "data/CResources.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "tests/pace/CSimulatedPlayer.h"
#include "tests/pace/GearValues.h"
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <memory>

namespace {
constexpr int players = 10, evenings = 60, fewEvenings = 5;

struct SMean {
    void Add(double value) { sum += value, count++; }
    double Get() const { return count == 0 ? 0 : sum / count; }
    double sum = 0;
    int count = 0;
};
struct SEvening {
    SMean chapters, silver, share;
};
struct SChapter {
    SMean evening, opening, later;
};
std::map<int, SEvening> months;
std::map<EChapterId, SChapter> chapters;
int poorEvenings = 0; // on which nothing could be forged

// An account's file for each player.
class CPlayer {
public:
    CPlayer(int seed, int runs)
        : folder(MakeFolder(seed)),
          month(std::make_unique<CSimulatedPlayer>((folder / "accounts.db").string(), seed, runs)) {}
    ~CPlayer() {
        month.reset();
        std::filesystem::remove_all(folder);
    }
    CPlayer(const CPlayer&) = delete;
    CSimulatedPlayer& Month() { return *month; }

private:
    static std::filesystem::path MakeFolder(int seed) {
        auto made = std::filesystem::temp_directory_path() / ("vandrel-pace-" + ToText(seed));
        std::filesystem::remove_all(made);
        std::filesystem::create_directories(made);
        return made;
    }

    std::filesystem::path folder;
    std::unique_ptr<CSimulatedPlayer> month;
};

double ChapterAfterMonth(int runs) {
    constexpr int evenings = 30;
    SMean chapter;
    for (int seed = 1; seed <= players; seed++) {
        CPlayer player(seed, runs);
        for (int evening = 1; evening <= evenings; evening++)
            player.Month().Spend();
        chapter.Add(static_cast<int>(player.Month().Chapter()));
    }
    return chapter.Get();
}

void Play(int seed, bool isTold) {
    CPlayer player(seed, 3);
    CSimulatedPlayer& month = player.Month();
    std::map<EChapterId, int> opened;
    for (int evening = 1; evening <= evenings; evening++) {
        month.Spend();
        if (isTold)
            std::puts(month.Tell().c_str());
        poorEvenings += month.Forged() == 0 ? 1 : 0;
        const EChapterId chapter = month.Chapter();
        months[evening].chapters.Add(static_cast<int>(chapter));
        months[evening].silver.Add(month.Own().actualSoftCurrency);
        months[evening].share.Add(month.Share());
        const auto [since, isNew] = opened.try_emplace(chapter, evening);
        if (isNew) {
            chapters[chapter].evening.Add(evening);
            chapters[chapter].opening.Add(month.Share());
        } else if (evening - since->second == fewEvenings) {
            chapters[chapter].later.Add(month.Share());
        }
    }
}
} // namespace

int main(int count, char** words) {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Log::ShowErrorsOnly();
    CResources::ForceInit();
    if (count > 1 && std::string_view(words[1]) == "things") {
        PrintGearValues();
        return 0;
    }
    if (count > 1)
        Play(std::atoi(words[1]), true);
    else
        for (int seed = 1; seed <= players; seed++)
            Play(seed, false);
    std::puts("\nafter evening   chapter   of its gear   silver left");
    for (int evening : {1, 3, 7, 14, 21, 30, 45, 60})
        std::printf("%13d %9.1f %13.2f %13.0f\n", evening, months[evening].chapters.Get(), months[evening].share.Get(),
                    months[evening].silver.Get());
    std::printf("nothing to forge on %d evenings\n", poorEvenings);
    std::puts("\nchapter   opens on evening   of its gear   five evenings later");
    for (const auto& [chapter, mean] : chapters)
        std::printf("%7d %18.1f %13.2f %13.2f (%d of %d)\n", static_cast<int>(chapter), mean.evening.Get(),
                    mean.opening.Get(), mean.later.Get(), mean.later.count, mean.opening.count);
    if (count == 1)
        std::printf("\nwith two runs an evening a month leads to chapter %.1f, with five to chapter %.1f\n",
                    ChapterAfterMonth(2), ChapterAfterMonth(5));
}

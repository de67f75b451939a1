/*
 * Collects log lines from any thread and shows them from OnUpdate, so the label is touched only
 * there. Both sides meet in SLines, under its mutex.
 */
#include "app/widgets/CLogViewer.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Text.h"

DESCRIBE(CLogViewer, CExtendedBehaviour)
    FIELDS(text, page)
    ATTRIBUTES(NEEDED(text, page))
END

constexpr size_t longestLine = 160, unfoldedLines = 40;

void CLogViewer::SLines::Add(const LogLine& line) {
    const std::string mark = line.kind == LogKind::Info ? "" : EnumName(line.kind) + ": ";
    const std::lock_guard lock(mutex);
    // The limit applies to the text alone; the mark comes on top.
    lines.push_back(mark + line.text.substr(0, longestLine));
    if (lines.size() > unfoldedLines)
        lines.pop_front();
    isNew = true;
}

// The caller must hold the mutex. With 5 lines, a count of 1 starts at index 4, and a count of 40
// at 0.
std::string CLogViewer::SLines::Last(size_t count) {
    std::string all;
    for (size_t i = lines.size() - std::min(count, lines.size()); i < lines.size(); i++)
        all += (all.empty() ? "" : "\n") + lines[i];
    return all;
}

void CLogViewer::OnCreate() {
    // The listener is never removed, so it holds the lines weakly and does nothing once the viewer
    // is gone.
    Log::Listen([kept = std::weak_ptr(lines)](const LogLine& line) {
        if (const auto own = kept.lock())
            own->Add(line);
    });
}

void CLogViewer::OnUpdate() {
    const std::lock_guard lock(lines->mutex);
    if (std::exchange(lines->isNew, false))
        text->SetText(lines->Last(page->IsActive() ? unfoldedLines : 1));
}

void CLogViewer::OnClick(PointerEvent&) {
    page->SetActive(!page->IsActive());
    const std::lock_guard lock(lines->mutex);
    // Makes the next update redraw with the new number of lines.
    lines->isNew = true;
}

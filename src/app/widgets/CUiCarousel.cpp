/*
 * Keeps one dot per page and colours the selected one. Init grows or shrinks the row and puts
 * spare dots into a pool for later use. The authored template always serves as the first dot.
 */
#include "app/widgets/CUiCarousel.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Image.h"

DESCRIBE(CUiCarousel, CExtendedBehaviour)
    FIELDS(activeColor, inactiveColor, itemTemplate)
    ATTRIBUTES(NEEDED(itemTemplate))
END

void CUiCarousel::Init(int numberOfItems, bool keepPosition) {
    // A single page, zero or a negative number gives no dots.
    const size_t count = numberOfItems > 1 ? static_cast<size_t>(numberOfItems) : 0;
    if (count == 0)
        itemTemplate->GetObject().SetActive(false);
    while (items.size() < count) {
        Image& dot = items.empty() ? *itemTemplate : GetFromPool();
        dot.GetObject().SetActive(true);
        // A pooled dot may stand anywhere among its siblings, so it is moved behind the others to
        // match its index.
        if (!items.empty())
            dot.GetTransform().SetLast();
        dot.SetColor(inactiveColor);
        items.emplace_back(&dot);
    }
    while (items.size() > count) {
        items.back()->GetObject().SetActive(false);
        // The template stays out of the pool, or it could be used for two dots.
        if (items.size() > 1)
            pool.push_back(items.back());
        items.pop_back();
    }
    if (count > 0 && (!inited || !keepPosition || static_cast<size_t>(selected) >= count))
        SwitchTo(0);
    inited = true;
}

Image& CUiCarousel::GetFromPool() {
    if (pool.empty())
        return *Instantiate(itemTemplate, &GetTransform());
    const Ref<Image> dot = pool.back();
    pool.pop_back();
    return *dot;
}

void CUiCarousel::SwitchTo(int index) {
    // After shrinking, the old selection may lie past the end.
    if (static_cast<size_t>(selected) < items.size())
        items[static_cast<size_t>(selected)]->SetColor(inactiveColor);
    selected = index;
    items[static_cast<size_t>(index)]->SetColor(activeColor);
}

void CUiCarousel::SwitchNext(bool up) {
    // Adding count - 1 steps back without going negative: with 5 dots, 0 becomes 4.
    if (const int count = static_cast<int>(items.size()))
        SwitchTo((selected + (up ? 1 : count - 1)) % count);
}

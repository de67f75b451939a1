/*
 * Switches a pooled row on and off as it is reused, and writes its index, not its data, into the
 * text.
 */
#include "tests/content/pages/testScrollPoolment.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"
#include "ui/screens/CScrollRectPoolBase.h"

DESCRIBE(testScrollPoolment, CExtendedBehaviour)
    FIELDS(text)
END

void testScrollPoolment::OnCollect() { GetObject().SetActive(true); }
void testScrollPoolment::OnRecycle() { GetObject().SetActive(false); }

void testScrollPoolment::Set(int index, const int&) {
    if (text)
        text->SetText(ToText(index));
}

// Without a start position the rows begin at the zero vector.
void testScrollPoolment::Place(int index, std::optional<Vec3> start) {
    CScrollRectPoolBase::PlaceRow(*CachedRectTransform(), index, start.value_or(Vec3{}));
}

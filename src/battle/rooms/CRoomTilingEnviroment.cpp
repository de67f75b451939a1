/*
 * Builds the border around a room out of a stock of hidden parts. Init fills the stock from the
 * authored lists and must run before BindToRoom, which resets the border, chooses parts by
 * weighted chance, moves them to the room's edges and switches them on. The parts in use are kept
 * in activeProps, so that Reset can hide them again before the next room.
 */
#include "battle/rooms/CRoomTilingEnviroment.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerFinalBoss.h"
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/render/Particles.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"

DESCRIBE(CRoomTilingEnviroment)
    SOME_FIELDS(upperProps, bottomProps, leftProps, rightProps, effectsHolder)
END

// --- Set-up -------------------------------------------------------------------------------------------------------

template <class T> static void SortByPriority(std::vector<Ref<T>>& parts) {
    std::ranges::stable_sort(parts, [](auto& a, auto& b) { return a->Priority() > b->Priority(); });
}

// Hides the assigned parts until a room needs them, and returns them in the order of their priority.
template <class T> static std::vector<Ref<T>> HideAll(const std::vector<Ref<T>>& props) {
    std::vector<Ref<T>> parts;
    for (auto& part : props) {
        // An empty entry is logged and left out, so the later code can use the stock without
        // checking each part.
        if (!part) {
            Log::Error("Spatny asset");
            continue;
        }
        part->SetActive(false);
        parts.push_back(part);
    }
    SortByPriority(parts);
    return parts;
}

void CRoomTilingEnviroment::Init() {
    upparPropsDb = HideAll(upperProps);
    for (auto& part : upparPropsDb)
        part->Init();
    bottomPropsDb = HideAll(bottomProps);
    for (auto [props, sides] : {std::pair(&leftProps, &leftPropsDb), std::pair(&rightProps, &rightPropsDb)}) {
        // The other stocks are overwritten, but this map is added to, so without the clear a
        // second Init would double its parts.
        sides->clear();
        for (auto& part : HideAll(*props))
            (*sides)[part->Lenght()].push_back(part);
    }
}

// --- Random choice ------------------------------------------------------------------------------------------------

// Random choice, weighted by priority. Always uses one random value.
template <class T> static int RollByPriority(const std::vector<Ref<T>>& parts) {
    float roll = Random::Value(), sum = 0, passed = 0;
    for (auto& part : parts)
        sum += part->Priority();
    for (size_t i = 0; i < parts.size(); i++) {
        passed += parts[i]->Priority();
        // With priorities 3 and 1 the sum is 4: a roll of 0.5 gives 2, within the first 3, so
        // index 0; 0.8 gives 3.2 and index 1. An empty list ends with -1.
        if (sum * roll <= passed)
            return static_cast<int>(i);
    }
    return -1;
}

template <class T> static T* GetPartByPriority(const std::vector<Ref<T>>& parts) {
    int roll = RollByPriority(parts);
    return roll < 0 ? nullptr : parts[static_cast<size_t>(roll)].Get();
}

// The first part of this type from the random one on, else the nearest before it.
CRoomTilingEnviromentPartUpper* CRoomTilingEnviroment::GetUpperPartByPriority(ETilableUpperPartType type) const {
    // The -1 of an empty list becomes 0; then the first loop has no pass and the second starts at
    // -1, so the result is null.
    int count = static_cast<int>(upparPropsDb.size()), roll = std::max(0, RollByPriority(upparPropsDb));
    auto at = [&](int i) { return upparPropsDb[static_cast<size_t>(i)].Get(); };
    for (int i = roll; i < count; i++)
        if (at(i)->PartType() == type)
            return at(i);
    // For the types Standard, Boss, Standard, a search for Boss from index 2 finds nothing ahead
    // and comes back to index 1.
    for (int i = std::min(roll, count - 1); i >= 0; i--)
        if (at(i)->PartType() == type)
            return at(i);
    return nullptr;
}

// --- Placement around a room --------------------------------------------------------------------------------------

ETilableUpperPartType CRoomTilingEnviroment::GetUpperPartType(const CRoomControllerBase* room) {
    if (room && room->RoomType() == ERoomType::ExtraEntrance)
        return ETilableUpperPartType::ExtraRoomEntrance;
    return dynamic_cast<const CRoomControllerFinalBoss*>(room) ? ETilableUpperPartType::Boss
                                                               : ETilableUpperPartType::Standard;
}

void CRoomTilingEnviroment::Place(CRoomTilingEnviromentPartBase* part, Vec3 position) {
    // The choice may have found no part; then this edge stays empty.
    if (!part)
        return;
    part->GetTransform().SetPosition(position);
    part->SetActive(true);
    activeProps.emplace_back(part);
}

void CRoomTilingEnviroment::PlaceSide(const Sides& sides, int length, Vec3 position) {
    auto found = sides.find(length);
    if (found == sides.end())
        return Log::Error("The border has no side of length " + ToText(length));
    Place(GetPartByPriority(found->second), position);
}

void CRoomTilingEnviroment::BindToRoom(CRoomControllerBase& room) {
    // Must come first: the same part may be chosen again, and a later reset would hide it.
    Reset();
    const CRoomGrid& grid = *room.Grid();
    Vec3 size = grid.GridSize().GetVector3();
    Vec3 middle = room.Position() + grid.PositionOffset().GetVector3();
    // For a size of 12 in x and 20 in z around the origin, top is at z 10 and bottom at z -10; the
    // sides are placed at the bottom corners, at x -6 and 6.
    Vec3 top = middle + Vec3{0, 0, size.z / 2}, bottom = middle - Vec3{0, 0, size.z / 2};
    upperPart = GetUpperPartByPriority(GetUpperPartType(&room));
    Place(upperPart.Get(), top);
    Place(GetPartByPriority(bottomPropsDb), bottom);
    PlaceSide(leftPropsDb, grid.GridSize().Y(), bottom - Vec3{size.x / 2, 0, 0});
    PlaceSide(rightPropsDb, grid.GridSize().Y(), bottom + Vec3{size.x / 2, 0, 0});
    // Ordinary rooms need this call too, as a side dimmed for a boss room may be used again.
    for (auto& part : activeProps)
        if (auto* side = dynamic_cast<CRoomTilingEnviromentPartSide*>(part.Get()))
            side->SetDim(room.RoomType() == ERoomType::Boss);
    if (effectsHolder) {
        effectsHolder->GetTransform().SetPosition((top + bottom) / 2);
        for (Particles* air : effectsHolder->AllInChildren<Particles>())
            air->Prewarm();
    }
    if (upperPart)
        upperPart->ResetInter();
}

void CRoomTilingEnviroment::PlayRoomExitOpenAnim() {
    if (upperPart)
        upperPart->PlayExitOpenAnim();
}

void CRoomTilingEnviroment::Reset() {
    // Comes before the reference is dropped, since activeProps holds the part only by its base
    // type.
    if (upperPart)
        upperPart->ResetInter();
    upperPart = nullptr;
    for (auto& part : activeProps)
        if (part)
            part->SetActive(false);
    activeProps.clear();
}

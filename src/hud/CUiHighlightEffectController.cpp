/*
 * Lends out effects that are copied from templates on demand and reused through a pool. Immediate
 * effects may play side by side, while queued ones wait until the queued effect before them has
 * ended. Both kinds get their object from Take and come back through Return, which refills the
 * pool and then starts the next entry of the queue.
 */
#include "hud/CUiHighlightEffectController.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "hud/CUiHighlightEffectBase.h"
#include "hud/CUiXpGainGraphics.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiHighlightEffectController, CExtendedBehaviourBase)
    FIELDS(effects)
END

constexpr uint32_t levelUpSound = 1161564153;

static CPlayer* Hero() { return Game().PlayerReference().Player.Get(); }

void CUiHighlightEffectController::Init() {
    // Templates are only copied by Take, so they stay hidden.
    for (auto& effect : effects)
        effect->GetObject().SetActive(false);
    if (auto* bar = CurrentBattle::XpBar())
        bar->OnNewLevelAnimCompleteEvent.Add(Bind<&CUiHighlightEffectController::OnNewLevel>(this));
    Run().OnMaxHpChanged.Add(Bind<&CUiHighlightEffectController::OnMaxHpChanged>(this));
}

void CUiHighlightEffectController::OnNewLevel(int) {
    AddImmediately(EHighlightEffectId::LevelUp, Hero(), {}, EHighlightPosition::Middle, levelUpSound);
}

void CUiHighlightEffectController::OnMaxHpChanged(int, int addedValue) {
    if (addedValue > 0)
        AddToQueue(EHighlightEffectId::MaxHp, Hero(), ToText(addedValue), EHighlightPosition::Right);
}

void CUiHighlightEffectController::AddImmediately(EHighlightEffectId id, CAgent* target, std::string_view text,
                                                  EHighlightPosition position, uint32_t soundId) {
    // Playing the shown one again restarts its time, so it still comes back through Return just
    // once.
    CUiHighlightEffectBase* effect = FindShown(id, target); // a second one would cover it
    if (!effect)
        effect = Take(id);
    if (effect)
        effect->Play(target, text, position, soundId);
}

CUiHighlightEffectBase* CUiHighlightEffectController::FindShown(EHighlightEffectId id, const CAgent* target) {
    for (auto* effect : AllInChildren<CUiHighlightEffectBase>())
        if (effect->Id() == id && effect->Target() == target)
            return effect;
    return nullptr;
}

void CUiHighlightEffectController::AddToQueue(EHighlightEffectId id, CAgent* target, std::string_view text,
                                              EHighlightPosition position, uint32_t soundId) {
    // Copies the text, because the caller's view may be gone when the turn comes.
    queuedHighlight.push_back({id, target, std::string(text), soundId, position});
    ProcessQueue();
}

void CUiHighlightEffectController::ProcessQueue() {
    // Goes on past entries that can't be shown: if the first target is dead and the second alive,
    // one call drops the first and plays the second. It stops when an effect is playing or the
    // queue is empty.
    while (!processingHighlight && !queuedHighlight.empty()) {
        SQueuedHighlight next = std::move(queuedHighlight.front());
        queuedHighlight.pop_front();
        // Called before the target is checked, so listeners also hear of an entry that is dropped
        // below.
        OnHighlightFired(next.id);
        if (!next.agent || next.agent->IsDead())
            continue;
        if (auto* effect = Take(next.id)) {
            processingHighlight = effect;
            effect->Play(next.agent.Get(), next.text, next.position, next.soundId);
        }
    }
}

// Prefers the effect that has been free the longest. A new copy gets its callback here once and
// keeps it through later uses. The effect is in no list of the pool until Return puts it back.
CUiHighlightEffectBase* CUiHighlightEffectController::Take(EHighlightEffectId id) {
    auto* free = pool.Find(id);
    if (free && !free->empty()) {
        CUiHighlightEffectBase* effect = free->front().Get();
        free->erase(free->begin());
        return effect;
    }
    for (auto& original : effects)
        if (original->Id() == id) {
            auto* effect = Instantiate(original.Get(), original->GetTransform().Parent());
            effect->Init(Bind<&CUiHighlightEffectController::Return>(this));
            return effect;
        }
    Log::Error(Format("There is no highlight effect {0}", id), this);
    return nullptr;
}

void CUiHighlightEffectController::Return(CUiHighlightEffectBase& effect) {
    if (!pool.Find(effect.Id()))
        pool.Add(effect.Id(), {});
    // Has to be in the pool before ProcessQueue runs, since the next entry may need this very
    // effect.
    pool.At(effect.Id()).push_back(&effect);
    // The end of an immediate effect doesn't free the queue while a queued one is still playing.
    if (processingHighlight == &effect)
        processingHighlight = nullptr;
    ProcessQueue();
}

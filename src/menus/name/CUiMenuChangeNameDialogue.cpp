/*
 * Lets the player type a new name, shows its length against the limit and sends it to the server.
 * Init connects the input and the buttons, and MenuOpenStart resets them for each opening. Edits
 * lead to RefreshButtonState, which decides whether the name can be confirmed. OnConfirm books the
 * gold and the used change locally before the request leaves, and OnResponse later replaces both
 * with the server's values.
 */
#include "menus/name/CUiMenuChangeNameDialogue.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CConfigStaticNameChange.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "net/client/CServerHits.h"
#include "net/hits/CChangeNameRequest.h"
#include "platform/text/Format.h"
#include "platform/text/Utf8.h"
#include "platform/ui/Button.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "ui/widgets/CButton.h"

DESCRIBE(CUiMenuChangeNameDialogue, CUiMenuPersistent)
    FIELDS(input, placeholderText, lengthText, confirmButtonPriceWrapper, confirmButtonPriceText,
           confirmButtonTextPaied, confirmButtonTextFree, reviveForCurrencyButton, closeButton)
    ATTRIBUTES(NEEDED(input, placeholderText, lengthText, confirmButtonPriceWrapper, confirmButtonPriceText,
                      confirmButtonTextPaied, confirmButtonTextFree, reviveForCurrencyButton, closeButton))
END

using NameRules = CConfigStaticNameChange;

// Depends on the changes used so far, so the result can differ as soon as OnConfirm has raised
// that count.
static int Price() { return NameRules::GetPrice(Account().usedNameChanges); }

// Returns 0 for a character that is refused. Positions start at 0, so a maxLength of 12 would
// admit positions 0 to 11. This tests the position only: a character inserted at the front of a
// full text passes, and RefreshButtonState has to catch the excess length.
static char32_t OnValidateInput(const std::string&, int at, char32_t character) {
    return at < NameRules::maxLength && NameRules::IsAllowed(character) ? character : 0;
}

CMenuBase& CUiMenuChangeNameDialogue::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    input->filter = &OnValidateInput;
    input->finished.Add(Bind<&CUiMenuChangeNameDialogue::OnValueChanged>(this));
    input->changed.Add(Bind<&CUiMenuChangeNameDialogue::OnValueChanged>(this));
    confirmButtonPriceText->SetText(ToText(NameRules::price));
    // Price() is read at each check and not stored, so a free change passes even without gold: 0
    // >= 0.
    reviveForCurrencyButton->Init([] { return Account().Gold() >= Price(); }, "", [this] { OnConfirm(); },
                                  [] { Explain("Menu.Shop.Tooltip.NotEnoughGold"); });
    CButtonDebugger::OnClickAddListener(closeButton.Get(), Bind<&CUiMenuChangeNameDialogue::button_Close>(this));
    return CUiMenuPersistent::Init(manager, isResourceMenu);
}

void CUiMenuChangeNameDialogue::MenuOpenStart() {
    CUiMenuPersistent::MenuOpenStart();
    RefreshButtonLayout();
    placeholderText->SetText(Account().playerName);
    // The current name is only the placeholder. The input starts empty, with length 0, so the
    // button stays off until minLength is reached, if that is above 0.
    input->SetText("");
    RefreshButtonState();
}

// The price and the two button texts exclude each other: a price of 0 shows the free text and
// image 0, any other price shows the paid text, the price and image 1.
void CUiMenuChangeNameDialogue::RefreshButtonLayout() {
    const bool isFree = Price() == 0;
    confirmButtonTextFree->SetActive(isFree);
    confirmButtonTextPaied->SetActive(!isFree);
    confirmButtonPriceWrapper->SetActive(!isFree);
    reviveForCurrencyButton->Get<CMultiImage>()->SetImage(isFree ? 0 : 1);
}

void CUiMenuChangeNameDialogue::OnValueChanged(std::string) { RefreshButtonState(); }

void CUiMenuChangeNameDialogue::RefreshButtonState() {
    const int length = Length(input->GetText());
    const bool isValid = length >= NameRules::minLength && length <= NameRules::maxLength;
    lengthText->SetText(Format("{0}/{1}", length, NameRules::maxLength));
    reviveForCurrencyButton->Get<CButton>()->SetInteractable(isValid);
    reviveForCurrencyButton->SetInteractible(isValid);
    reviveForCurrencyButton->Refresh();
}

// --- Sending the new name --------------------------------------------------------------------------------------------

static void OnResponse(const CChangeNameResponse& response) {
    // The server's totals overwrite what OnConfirm counted in advance, so the two don't add up.
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    CLocalUserInfo& account = Account();
    account.SetUserName(response.newName);
    account.SetUsedNameChanges(response.usedNameChanges);
    account.SetFinalGold(response.newHardCurrency);
}

// A retry sends the name that was paid for, not the current input.
static void Send(const std::string& name) {
    // The callbacks hold a copy of the name and nothing of the dialog, which is already closing
    // when the response arrives.
    CPendingRequest().AskForAccount([name](auto... ends) { Hits().ChangeNameRequest(name, ends...); }, &OnResponse,
                                    [name](EErrorState why) {
                                        if (why != EErrorState::None)
                                            CServerHits::ShowRetryError([name] { Send(name); }, why);
                                    });
}

void CUiMenuChangeNameDialogue::OnConfirm() {
    const std::string name = input->GetText();
    // Leaves before anything is paid or counted.
    if (name == Account().playerName)
        return Explain("Menu.ChangeName.NameUsed");
    // Must come before the count is raised, because Price() depends on it. If the first change is
    // free and the second costs 500, the other order would take 500 for the free one. Without a
    // main menu there is no status bar, and this local booking is left out.
    if (CStatusBar* statusBar = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->StatusBar())
        statusBar->SpendGold(Price(), ESpendGoldCoinsSource::MenuChangeName, ECurrencyModificationSource::NameChange);
    // Counted now, since the next change may come before the response.
    Account().SetUsedNameChanges(Account().usedNameChanges + 1);
    // A second press during the closing animation would pay again.
    reviveForCurrencyButton->SetInteractible(false);
    Send(name);
    QueuCloseThisMenu();
}

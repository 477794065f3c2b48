/*
 * Lets the player fill the mandatory or the optional line, on top of what
 * AbstractParadeAssignViewController does. The constructor describes the line in a choice object
 * and starts the base class with the current noble and members. Assign runs a chain of promises:
 * the question about OB members, the question about payment, the request, and last the manneri,
 * the roadside and the money. Each step waits for the one before it, so nothing is sent while a
 * question is open.
 */
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Chooses those who stand in one line of the player's own parade.</summary>
public class ParadeAssignViewController : AbstractParadeAssignViewController
{
    private readonly ParadeModel parade;

    public ParadeAssignViewController(ParadeAssignView view, ParadeModel parade, bool isMandatory)
        : base(view, Choice(parade, isMandatory))
    {
        // Must be set before Initialize, as the overrides below read this field and the base class
        // may call them from there.
        this.parade = parade;
        Initialize(parade.CurrentNoble!.NobleType, parade.Members);
        view.SetTitle("ParadeAssignView.NavigationTitle.Own");
    }

    /// <summary>While the noble is angry, the candidates who could calm the noble come first.</summary>
    protected override ParadeMemberComparer CreateParadeMemberComparer(ParadeNobleType currentNobleType, List<AvatarModel> avatars)
    {
        var comparer = base.CreateParadeMemberComparer(currentNobleType, avatars);
        // SetKey replaces key and sub key together; the direction stays as the base class left it.
        if (parade.CurrentNoble is { IsAngry: true, EvtParadeReception: { } reception })
        {
            comparer.SetKey(reception);
        }

        return comparer;
    }

    /// <summary>Once it has started no place that must be taken may stay empty.</summary>
    protected override void UpdateDecideButton()
    {
        base.UpdateDecideButton();
        // The &= can only take away what the base class has allowed. With 5 mandatory places in a
        // started parade, 4 chosen members disable the button; before the start they don't.
        view.DecideButton.Enabled &= !(choice.isMandatory && parade.IsStarted && choice.selectedMembers.Count < choice.maxAvailableAvatarCount);
    }

    protected override void Assign(List<ParadeMemberModel> addMembers, List<ParadeMemberModel> removeMembers)
    {
        var money = Setting.participationRemoveMoney * removeMembers.Count(static member => member.IsForeign);
        // A foreign OB member doesn't raise this question, as the one about payment covers foreign
        // members.
        ConfirmRemoveOb(removeMembers.Exists(static member => member.IsOb && !member.IsForeign))
            .Then(_ => ConfirmRemoveForeign(money))
            .Then(_ => Send(parade.AssignMembers(addMembers, removeMembers, choice.isMandatory)))
            .Done(_ =>
            {
                addMembers.ForEach(FetchAndIncreaseManneri);
                IngameController.Parade!.UpdateMembers();
                view.Back();
                // The sum agreed to earlier is taken only now that the request has succeeded. It
                // is 0 when no foreign member was removed.
                if (money > 0)
                {
                    IngameController.PayMoney(money);
                }
            });
    }

    /// <summary>
    /// The request is wrapped in a lambda, so it isn't made until HireOb calls it.
    /// </summary>
    protected override void AssignOb() => HireOb("Ob.Own.Confirm", () => parade.AssignOb(choice.isMandatory), IngameController.Parade!.UpdateMembers);

    private static ParadeAssignDetailWindowParameter Choice(ParadeModel parade, bool isMandatory) => new()
    {
        isMandatory = isMandatory,
        maxAvailableAvatarCount = isMandatory ? parade.MaxMandatoryAvatarCount : parade.MaxOptionalAvatarCount,
        isPrince2 = parade.IsPrince2,
        paradeUserRank = Game.User.Rank,
        isSeatAvailabilityLabelType = false,
    };

    /// <summary>Guests who are sent home get a present. Resolves when the player can and will pay for it.</summary>
    private static Promise<Unit> ConfirmRemoveForeign(int money)
    {
        if (money == 0)
        {
            return UnitPromise.Resolved;
        }

        // Resolved only by a yes with enough money. Otherwise it stays pending, and the chain in
        // Assign stops there without sending anything.
        var agreed = new Deferred<Unit>();
        ButlerUseMoneyWindow.GenerateYesNo(money, string.Format(Text("RemoveByMoney.Confirm"), money.ToString("N0"))).onOK = _ =>
        {
            if (Game.User.IsEnoughMoney(money))
            {
                agreed.Resolve(Unit.Default);
            }
            else
            {
                ConfirmWindow.GenerateOK(Text("NotEnoughMoney"));
            }
        };
        return agreed;
    }

    /// <summary>
    /// Assign passes only the added members, so those who stay aren't counted again. The figure may
    /// still be loading, and the count rises once it is there.
    /// </summary>
    private static void FetchAndIncreaseManneri(ParadeMemberModel member) =>
        member.Figure.Done(static avatar => Game.User.ParadeBundle.FindOrCreateManneri(avatar.id!.Value).JoinToParade(avatar));
}

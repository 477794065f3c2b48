/*
 * Lets the player collect one trophy, by a tap on its figure or through Station. The server is
 * asked first; its answer decides between points at once, a cut-in, or a word from the butler, and
 * the train is refreshed afterwards. The figure goes as soon as the answer is there, while the
 * points of a gold trophy wait until its window or popup is closed.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A trophy that the train has brought for one of the family.</summary>
public class MvpTrophy
{
    private Action<MvpTrophy> onCollect = null!;
    private MvpCutinAvatarWindow? window;
    private ButlerMessagePopup? butlerPopup;

    public IBusinessMvpModel Mvp { get; private set; } = null!;

    public FacilityProduct Product { get; private set; } = null!;

    public AvatarModel? Avatar => Mvp.Avatar;

    public void Initialize(IBusinessMvpModel mvp, SceneObject pos, FieldObject parent, Action<MvpTrophy> onCollect)
    {
        Mvp = mvp;
        this.onCollect = onCollect;
        Product = FacilityProduct.InstantiateTo(pos, parent)!;
        Product.InitializeMvpTrophy(mvp.Trophy, OnCollect);
    }

    public void OnCollect(FacilityProduct product) => CollectTrophy();

    /// <summary>It stays when the server can't be asked.</summary>
    public void CollectTrophy()
    {
        // While the celebration is still open the reward has been received already, so another
        // call must not ask for it again.
        if (window.IsAlive() || butlerPopup.IsAlive())
        {
            return;
        }

        var manager = IngameController.Business!;
        manager.ModelAction.ReceiveMvpReward(Mvp.MemberId).WithLock().ToldIfRefused(() => manager.RefreshTrain()).Done(reward =>
        {
            CheckCollectTrophyType(reward);
            manager.RefreshTrain();
        });
    }

    /// <summary>Gold is celebrated first. The server has paid in any case, so the points always come.</summary>
    public void CheckCollectTrophyType(IBusinessMvpRewardModel mvpReward)
    {
        if (Mvp.Trophy != BusinessTrophy.Gold)
        {
            // Any trophy but gold pays at once. Gold is celebrated with an avatar who is retired
            // or still found in the town; with no avatar, no id, or one who is no longer found,
            // the butler speaks instead.
            GetRewardPoint(mvpReward);
        }
        else if (Avatar is { id: { } id } avatar && (avatar.retired || AvatarManager.Instance.FindModelByID(id) is not null))
        {
            Celebrate(avatar, mvpReward);
        }
        else
        {
            Tell("MvpTrophy.ButlerMessageDialog.Message", mvpReward);
        }

        // This doesn't wait for the window or popup. Their callbacks still hold the reward and pay
        // it after the trophy has gone.
        Product.Object.Destroy();
        onCollect(this);
    }

    public void GetRewardPoint(IBusinessMvpRewardModel mvpReward)
    {
        IngameController.AddRankPoint(mvpReward.RankPoint, default, IconLauncher.Type.Homing, isSupportActive: true);
        // With 0 support points only the rank points fly; with 3 both icons do. The colour follows
        // the gold rush at this moment, not at the time of the answer.
        if (mvpReward.GainedFriendSupportPoint >= 1)
        {
            IconLauncher.Instance.CreateHomingBestFriendPointIcon(default, mvpReward.GainedFriendSupportPoint, BusinessTexts.PointColorCode);
        }
    }

    private void Celebrate(AvatarModel avatar, IBusinessMvpRewardModel mvpReward)
    {
        window = UIManager.Instance.PresentUI<MvpCutinAvatarWindow>("CutinMvp", null);
        window.InitializeMvp(CutinType.GetMvp, avatar, mvpReward.GainedFriendSupportPoint);
        // Points are paid once on either way: with 3 support points when the cut-in closes, with 0
        // only after the butler's popup that follows it.
        window.onWindowClose = mvpReward.GainedFriendSupportPoint > 0
            ? () => GetRewardPoint(mvpReward)
            : () => Tell("MvpTrophy.ButlerMessageDialog.UnacquiredBestFriendPoint.Message", mvpReward);
    }

    private void Tell(string key, IBusinessMvpRewardModel mvpReward) => butlerPopup = ButlerMessagePopup.Generate(Localization.Get(key), () => GetRewardPoint(mvpReward));
}

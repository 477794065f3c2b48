using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The music while the player is at the ship's screens. Of several wishes in a row only the last is heard.</summary>
public class TradeBGM
{
    private readonly ReactiveProperty<BGM> current = new(BGM.Home);

    public TradeBGM()
    {
        TradeManager.State.IsTradeMode.Subscribe(isOn =>
        {
            if (isOn)
            {
                EnterTradeMode();
            }
            else
            {
                current.Value = BGM.Home;
            }
        }).AddTo(TradeManager.Instance);

        // The town has its music already, and it may be that of a parade.
        current.Skip(1).DebounceFrame(1).Subscribe(ChangeBGM).AddTo(TradeManager.Instance);
    }

    public enum BGM
    {
        Home = 0,
        Voyage = 1,
        City = 2,
        Happning = 3,
        None = 4,
    }

    /// <summary>Storms and pirates bring their own music.</summary>
    public void EnterTradeMode()
    {
        var ship = Game.User.TradeShip;
        if (!ship.IsHome && ship.Voyage.CurrentEvent is not { IsDamageable: true })
        {
            current.Value = ship.IsCity && ship.Voyage.IsRewardReceived ? BGM.City : BGM.Voyage;
        }
    }

    public void ChangeBGM(BGM bgm)
    {
        switch (bgm)
        {
            case BGM.Home:
                SoundUtil.PlayBGMWithUserRank(Game.User.Rank.Level, false, false);
                break;
            case BGM.None:
                BgmManager.Instance.Stop();
                break;
            default:
                BgmManager.Instance.Play(bgm switch { BGM.Voyage => "VOYAGE", BGM.City => "TRADE_CITY", _ => "HAPPENING" }, fade: true);
                break;
        }
    }

    public void InToCity() => Wish(BGM.City);

    public void EnterHappning() => Wish(BGM.Happning);

    public void ExitHappning() => Wish(BGM.Voyage);

    public void Stop() => Wish(BGM.None);

    private void Wish(BGM bgm)
    {
        if (TradeManager.State.IsTradeMode.CurrentValue)
        {
            current.Value = bgm;
        }
    }
}

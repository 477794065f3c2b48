/*
 * Fetches the recorded lines of one battle and turns them into a single coloured text for a
 * scrolling label. Initialize keeps the event, shows a loading icon and asks for the lines; when
 * they come, BuildArrangedTexts turns each into sentences through BuildArrangedText, colours them
 * by the line's side and ends with the outcome. The stored event supplies the enemy's name and the
 * result, so it has to be set before any text is built.
 */
using System.Text;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A fight with pirates, turn by turn, each side in its colour.</summary>
public class TradeVoyageBattleHistoryWindow : WindowUI
{
    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Label logLabel = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    private TradeShipVoyageEventModel voyageEvent = null!;

    private static string ShipName => Game.User.TradeShip.Name;

    public void Initialize(TradeShipVoyageEventModel voyageEvent)
    {
        this.voyageEvent = voyageEvent;
        logLabel.Text = "";
        LoadingIcon.InstantiateTo(loadingIconRoot);
        TradeManager.VoyageController.ReceiveBattleHistories(voyageEvent.Id).AddTo(this).Done(lines =>
        {
            logLabel.Text = BuildArrangedTexts(lines);
            scrollView.ResetPosition();
            Util.DeleteAllChildren(loadingIconRoot);
        });
    }

    private static string DefaultTag(string text) => $"[44330a]{text}[-]";

    private static string OwnTag(string text) => $"[109496]{text}[-]";

    private static string EnemyTag(string text) => $"[C14444]{text}[-]";

    /// <summary>
    /// The tags are the label's inline colour markup, opened by a hex colour and closed by [-]. A
    /// side without a case throws, so a new colour type needs an arm here.
    /// </summary>
    private static string AppendColor(string text, BattleHistoryColorType side) => side switch
    {
        BattleHistoryColorType.DefaultColor => DefaultTag(text),
        BattleHistoryColorType.UserColor => OwnTag(text),
        BattleHistoryColorType.EnemyColor => EnemyTag(text),
        _ => throw new ArgumentOutOfRangeException(null, $"BattleHistoryColorType :{(int)side}"),
    };

    /// <summary>
    /// Puts the shared prefix before the key, so "NormalAttack" is looked up as
    /// "BattleHistory.NormalAttack". A null value, such as a missing name, becomes an empty string.
    /// </summary>
    private static string Say(string key, params object?[] values) => TradeDecorator.Text("BattleHistory." + key, [.. values.Select(static value => value ?? "")]);

    private string BuildArrangedTexts(List<TradeShipVoyageBattleHistoryModel> lines)
    {
        var log = new StringBuilder();
        // Starting from 1 keeps a log that begins with turn 1 from opening with an empty line.
        // Since each sentence ends its own line, the extra break leaves a blank one between turns:
        // lines of turns 1, 1, 2 give a gap only before the third.
        var turn = 1;
        foreach (var line in lines)
        {
            log.Append(line.Turn == turn ? "" : "\n");
            turn = line.Turn;
            // Drops the nulls that stand for things that didn't happen, so they leave no empty
            // lines.
            foreach (var sentence in BuildArrangedText(line).OfType<string>())
            {
                log.Append(AppendColor(sentence, line.TextColorType)).Append('\n');
            }
        }

        var outcome = voyageEvent.IsSuccess ? Say("Result.Success", voyageEvent.EventName) : Say("Result.Fail", ShipName);
        return log.Append(DefaultTag(outcome)).Append('\n').ToString();
    }

    /// <summary>Null for what didn't happen.</summary>
    private string?[] BuildArrangedText(TradeShipVoyageBattleHistoryModel line) => line.ActionCategory switch
    {
        BattleHistoryActionCategory.NormalAttack =>
        [
            Say("NormalAttack", line.ActionAvatarName),
            line.IsSupport ? Say("Attack.Support", line.SupportAvatarName, line.ActionAvatarName) : null,
            line.IsCritical ? Say("Attack.Critical", line.ActionAvatarName) : null,
            line.IsEffective ? Say("Attack.Effect", ToTargetShipName(line), line.EffectiveValue) : null,
        ],
        BattleHistoryActionCategory.ShipRecover =>
            [Say("ShipRecover", line.ActionAvatarName), line.IsEffective ? Say("ShipRecover.Effect", ToShipName(line), line.EffectiveValue) : null],
        BattleHistoryActionCategory.TurnDetail => [Say("TurnDetail", line.Turn, ShipName, line.MyshipDurability, voyageEvent.EventName, line.EnemyDurability)],
        _ => throw new ArgumentOutOfRangeException(null, $"BattleHistoryActionCategory :{(int)line.ActionCategory}"),
    };

    private string ToShipName(TradeShipVoyageBattleHistoryModel line) => IsPlayers(line) ? ShipName : voyageEvent.EventName;

    /// <summary>
    /// The ship opposite the one acting: an attack in the player's colour hits the enemy, who goes
    /// by the event's name.
    /// </summary>
    private string ToTargetShipName(TradeShipVoyageBattleHistoryModel line) => IsPlayers(line) ? voyageEvent.EventName : ShipName;

    /// <summary>
    /// The colour also tells who acts. The default colour belongs to neither side and throws, so an
    /// effective attack or repair must carry a side's colour, while turn details never ask.
    /// </summary>
    private static bool IsPlayers(TradeShipVoyageBattleHistoryModel line) => line.TextColorType switch
    {
        BattleHistoryColorType.UserColor => true,
        BattleHistoryColorType.EnemyColor => false,
        _ => throw new NotSupportedException(line.TextColorType.ToString()),
    };
}

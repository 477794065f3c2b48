/*
 * Lays out the parts that diary pages share and fills them for an ordinary day. Both Initialize
 * methods of the day page set the heading and pass the rest to Write; the one that takes an event
 * also adds a line to the grid for each value it changed. The voyage is read from the current user
 * each time, not kept.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A page of the diary: a picture with the captain, the captain's words, and what the event changed.</summary>
public abstract class TradeVoyageDiaryBaseView : NavigationUI
{
    [Authored]
    protected SceneObject resultTextGrid = null!;

    [Authored]
    protected Prefab eventResultElement = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private SpriteIcon pictureLoader = null!;

    [Authored]
    private Label diaryTextLabel = null!;

    [Authored("The player left the decision to the captain.")]
    private SceneObject selectedObj = null!;

    protected TradeVoyageDiaryBaseView() => disableBackButton = false;

    /// <summary>
    /// The page counts as filled only once its picture is ready, so Write, which starts the
    /// loading, belongs to every page's setup.
    /// </summary>
    protected override bool IsFilled => base.IsFilled && pictureLoader.IsReady;

    protected static TradeShipVoyageModel Voyage => Game.User.TradeShip.Voyage;

    protected void Write(string text, string picturePath, AnimationRequest pose, bool isCaptainsChoice)
    {
        diaryTextLabel.Text = text;
        pictureLoader.Load(picturePath);
        avatarView.ShowCaptain(pose);
        selectedObj.SetActive(isCaptainsChoice);
    }
}

/// <summary>A day on which something happened, or some on which nothing did.</summary>
public class TradeVoyageDiaryView : TradeVoyageDiaryBaseView
{
    [Authored]
    private Label dayLabel = null!;

    /// <summary>
    /// For quiet days: a fixed picture, no mark for the captain's choice and no result lines.
    /// </summary>
    public void Initialize(string titleText, string resultText, AnimationRequest animRequest)
    {
        dayLabel.Text = titleText;
        Write(resultText, TradeShipVoyageEventModel.FineImagePath, animRequest, isCaptainsChoice: false);
    }

    public void Initialize(string titleText, string resultText, TradeShipVoyageEventModel voyageEvent, AnimationRequest animRequest)
    {
        dayLabel.Text = titleText;
        // A retreat counts as the captain's choice when it was automatic, any other event when the
        // player selected nothing.
        Write(resultText, voyageEvent.EventImagePath, animRequest, voyageEvent.IsRetire ? Voyage.IsAutoRetired : !voyageEvent.IsUserSelected);
        foreach (var change in TradeEventResultElement.ChangesOf(voyageEvent, Voyage.ToldTogether(voyageEvent)))
        {
            eventResultElement.InstantiateTo<TradeEventResultElement>(resultTextGrid).Initialize(change, voyageEvent);
        }
    }
}

/*
 * Boards at the station that open a window when tapped. A tap passes the dates of the current
 * event to CallOnSituation, and the hooks for the time after the start and after the end lead to
 * ShowWindow, which puts the entry tutorial before the window. A subclass supplies the window
 * through OpenWindow.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A board at the station. It stands while the event is shown; after its end only those who took part read it, at home.</summary>
public abstract class BusinessBoard : EventObjectBase
{
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (EvtBusiness.Current is { } evt)
        {
            CallOnSituation(isHome, evt.startAt, evt.endAt, evt.displayUntil);
        }
    }

    public void ShowWindow() => BusinessManager.InsertEntryTutorial(OpenWindow);

    protected abstract void OpenWindow();

    protected override void OnTapAfterStartAt(bool isHome) => ShowWindow();

    protected override void OnTapInAfterEndAt(bool isHome)
    {
        if (isHome && BusinessManager.CanParticipate())
        {
            ShowWindow();
        }
        else
        {
            NoticeFieldMessage(Localization.Get("Business.EventEnd"));
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Without a current event the pattern fails as well, so the board is hidden then too.
        Object.SetActive(EvtBusiness.Current is { IsDisplay: true });
    }
}

/// <summary>Tells who is ahead.</summary>
public class BusinessRankingBoard : BusinessBoard
{
    protected override void OpenWindow() => UIManager.Instance.PresentUI<BusinessRankingWindow>().Initialize();
}

/// <summary>Tells who has helped whom.</summary>
public class BusinessAssistanceUsersBoard : BusinessBoard
{
    [Authored("There are helpers to thank.")]
    private SceneObject effectObject = null!;

    /// <summary>
    /// Station lights this when a polling answer says that there is someone to thank, and a tap
    /// puts it out.
    /// </summary>
    public void UpdateEffect(bool isActive) => effectObject.SetActive(isActive);

    protected override void OnTapAfterStartAt(bool isHome)
    {
        // Put out before the base opens anything, so it is gone even while the entry tutorial
        // still holds the window back.
        UpdateEffect(false);
        base.OnTapAfterStartAt(isHome);
    }

    protected override void OpenWindow() => UIManager.Instance.PresentUI<BusinessAssistanceUsersWindow>().Initialize();
}

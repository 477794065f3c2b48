namespace Marrowby;

/// <summary>Asks for the next head where the player can't go back.</summary>
public class InheritSelectWindow : WindowUI
{
    private InheritSelectView? listView;

    public InheritSelectView View
    {
        get
        {
            if (listView is null)
            {
                listView = UIManager.Instance.GenerateUI<InheritSelectView>();
                SetRootUI(listView);
            }

            return listView;
        }
    }

    /// <summary>Leads from the page of a candidate back to the choice, because the family can't be without a head.</summary>
    public override void OnCloseButtonClicked() => localNavigation!.PopToRoot(true);
}

namespace Marrowby;

/// <summary>Asks for a child from outside where the player can't go back.</summary>
public class AdoptedChildSelectWindow : WindowUI
{
    private AdoptedChildSelectView? view;

    public AdoptedChildSelectView View
    {
        get
        {
            if (view is null)
            {
                view = UIManager.Instance.GenerateUI<AdoptedChildSelectView>();
                SetRootUI(view);
            }

            return view;
        }
    }
}

namespace Marrowby;

/// <summary>Takes the account to another device, or another one here.</summary>
public class ModelChangeWindow : WindowUI
{
    private ModelChangeMenuView? view;

    public ModelChangeMenuView View
    {
        get
        {
            if (view is null)
            {
                view = UIManager.Instance.GenerateUI<ModelChangeMenuView>("ModelChangeMenuView");
                SetRootUI(view);
            }

            return view;
        }
    }
}

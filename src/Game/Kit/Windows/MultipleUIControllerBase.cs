namespace Marrowby;

/// <summary>Several screens side by side over one backdrop.</summary>
public class MultipleUIControllerBase : HalftoneBaseUI
{
    protected readonly List<BaseUI> uiList = [];

    public override void Open(bool animation)
    {
        if (!IsAnimating)
        {
            base.Open(animation);
        }
    }

    /// <summary>The screens begin to close before their backdrop does.</summary>
    public override void Close(bool animation)
    {
        if (!IsAnimating)
        {
            foreach (var ui in uiList.ToArray())
            {
                if (!ui.AlreadyDestroyed())
                {
                    ui.Close(animation);
                }
            }
        }

        base.Close(animation);
    }

    /// <summary>Makes a screen by the name of its class, or by another one, and opens it.</summary>
    public T PutUI<T>(string uiName = "")
        where T : BaseUI
    {
        var ui = uiName.Length == 0 ? UIManager.Instance.GenerateUI<T>() : UIManager.Instance.GenerateUI<T>(uiName);
        lockButtons.AddRange(ui.LockButtonsList);
        uiList.Add(ui);
        AddChild(ui, true);
        localNavigation!.PushUI(ui, true);
        return ui;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        localNavigation = new NavigationController(this, NavigationController.NavigationType.Stack);
    }
}

using Marrowby.Engine;

namespace Marrowby;

/// <summary>The sheet with the family of the town that was shown last.</summary>
public class FamilyTree : SingletonBehaviour<FamilyTree>
{
    [Authored("Puts the family on the sheet.")]
    private FamilyTreeLayout layout = null!;

    [Authored("Moves the sheet. Begins with today's head.")]
    private ScrollView sheet = null!;

    [Authored("Whose family it is.")]
    private Label titleLabel = null!;

    private bool initEnd;

    /// <summary>The card to begin with, until the sheet has gone there.</summary>
    private FamilyRecord? first;

    /// <summary>Asks for the family and lays it out. Leaving the scene ends the wait.</summary>
    public void Initialize() => GetFamilyTreeModel(model =>
    {
        var root = new PrimogenialCouple(model);
        new CoupleTreeBuilder().Build(root);
        layout.Layout(root);
        first = Object.GetComponentsInChildren<FamilyRecord>(includeInactive: true).MaxBy(static card => card.HeadGeneration);
        if (root.Children.Count > 0)
        {
            titleLabel.Text = string.Format(Localization.Get("FamilyTree.Title"), root.Children[0].BloodRelative!.PlayerNameLabelText);
        }

        initEnd = true;
    });

    public bool IsInitializeEnd() => initEnd;

    public void OnBackButtonClick() => (SceneController.Current as FamilyTreeController)?.Leave();

    protected override void OnLateUpdate()
    {
        if (first is not null && sheet.Panel.ClipRange.Z > 0)
        {
            sheet.CenterOn(first.GetComponent<Widget>()!.BoxIn(sheet.Object).Center);
            first = null;
        }
    }

    private void GetFamilyTreeModel(Action<FamilyTreeModel> callback) => Api.FamilyTreeApi.Index(SceneContext.userId ?? Game.User.Id).AddTo(this).Done(callback);
}

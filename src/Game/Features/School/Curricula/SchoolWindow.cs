namespace Marrowby;

/// <summary>Who goes to school, and what he learns there.</summary>
public class SchoolWindow : WindowUI
{
    public void Initialize(SchoolFacility school)
    {
        var listView = UIManager.Instance.GenerateUI<SchoolView>();
        SetRootUI(listView);
        listView.Initialize(school);
    }
}

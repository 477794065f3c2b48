namespace Marrowby;

/// <summary>Lists who goes to school, and leads to the courses.</summary>
public class SchoolWindow : WindowUI
{
    public void Initialize(SchoolFacility school)
    {
        var listView = UIManager.Instance.GenerateUI<SchoolView>();
        SetRootUI(listView);
        listView.Initialize(school);
    }
}

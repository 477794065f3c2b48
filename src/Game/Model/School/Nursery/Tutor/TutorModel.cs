#nullable disable // What an answer leaves out stays null.

using Api;
using Model;

namespace Marrowby;

/// <summary>A tutor at work in the nursery.</summary>
public class TutorModel
{
    public MstTutorEnums.Categories category;
    public GameTime createdAt;
    public GameTime completeAt;

    /// <summary>The avatar that plays the tutor.</summary>
    public DummyType NPCAvatar => MstTutor.CategoryToNPCAvatar(category);

    public static Promise<TutorModel> Create(int hour, MstTutorEnums.Categories category) => TutorApi.Create(hour, category);

    /// <summary>Sends the tutor away, and all children home. Resolves with the reports that wait.</summary>
    public Promise<List<NurseryReportModel>> Leave() => TutorApi.Leave();
}

/// <summary>How things stand with the tutors of a town.</summary>
public class TutorLesson
{
    /// <summary>The next one comes for nothing.</summary>
    public bool freeFlg;

    /// <summary>Null while no tutor is hired.</summary>
    public TutorModel tutor;

    /// <summary>Those that the player hasn't read.</summary>
    public List<NurseryReportModel> nurseryReports = [];

    /// <summary>A report that is here already isn't taken twice.</summary>
    public void AddReports(IEnumerable<NurseryReportModel> reports) =>
        nurseryReports = [.. (nurseryReports ?? []).UnionBy(reports ?? [], static report => report.nurseryFacilityStudentId)];
}

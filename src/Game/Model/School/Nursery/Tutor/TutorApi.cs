using Marrowby;
using Model;

namespace Api;

/// <summary>Tutors for the nursery.</summary>
public sealed class TutorApi : ServerApi
{
    private const string path = "/api/tutor";

    /// <summary>A tutor whose time ended while the player was away is sent off first.</summary>
    public static Promise<TutorLesson> Index() => Get<TutorLesson>(path).Then(static lesson => lesson.tutor is not { } tutor || tutor.completeAt > GameTime.Now
        ? Promises.Resolved(lesson)
        : Leave().Select(reports =>
        {
            lesson.tutor = null;
            lesson.AddReports(reports);
            return lesson;
        }));

    public static Promise<TutorModel> Create(int hour, MstTutorEnums.Categories category) =>
        Post<TutorModel>(path, new HTTPForm { { "hour", hour }, { "category", (int)category } });

    public static Promise<List<NurseryReportModel>> Leave() => Patch<List<NurseryReportModel>>(path + "/leave");
}

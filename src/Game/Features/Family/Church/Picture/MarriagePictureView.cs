/*
 * Fills a card with an avatar's figure, name, family, skills and degree, scales it, and turns it
 * into a PNG file. Initialize sets the contents, and SetTargetSize or SetScale the size on the
 * screen. CaptureImage takes the picture with a temporary camera modelled on the UI camera; Save
 * then writes it into the cache folder, and its path, or null, goes to the caller's callback.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A card that introduces an avatar that would like to marry, to be passed on outside the game.</summary>
public class MarriagePictureView : Component
{
    [Authored("Of the picture that is passed on.")]
    private Vector2 imageSize;

    [Authored("The whole card.")]
    private Widget contents = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private SceneObject maleBackground = null!;

    [Authored]
    private SceneObject femaleBackground = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label ageLabel = null!;

    [Authored]
    private Label familyNameLabel = null!;

    [Authored("One for each skill.")]
    private List<AvatarSkillElement> skills = [];

    [Authored("One for each ability.")]
    private List<AvatarWidgetAbilityLabels> abilities = [];

    [Authored("Shown for a graduate.")]
    private SceneObject university = null!;

    [Authored]
    private Label universityLabel = null!;

    [Authored("Marks the best of a year.")]
    private SceneObject topIcon = null!;

    public float Scale => Object.LocalScale.X;

    /// <summary>The factor at which the card just fits into the target.</summary>
    public static float CalculateScale(Vector2 view, Vector2 target) => Math.Min(target.X / view.X, target.Y / view.Y);

    public void Initialize(AvatarModel avatar)
    {
        avatarView.Load(avatar);
        avatarView.AnimationRequest = AnimationRequest.Avatar.Idle("Stand");
        maleBackground.SetActive(avatar.IsMale);
        femaleBackground.SetActive(avatar.IsFemale);
        nameLabel.Text = avatar.name;
        ageLabel.Text = string.Format(Localization.Get(avatar.IsFemale ? "MarriagePictureView.AgeAndGender.Female" : "MarriagePictureView.AgeAndGender.Male"), avatar.Age);
        // An avatar without a profile is taken to be of the player's own family.
        familyNameLabel.Text = avatar.UserProfile is { } owner ? UserDecorator.FamilyName(owner) : UserDecorator.FamilyName(Game.User);
        skills.ForEach(skill => skill.InitializeAsAvatar(avatar.skill.GetSkillLevelInType(skill.Type), true));
        abilities.ForEach(ability => ability.UpdateAbilityLabel(avatar));
        // Stays null unless the degree has been received, so studies that haven't ended in one
        // leave the university hidden.
        var school = avatar.universityDegree is { state: UniversityDegreeModel.State.Received } degree ? MstUniversity.FindByID(degree.mstUniversityId) : null;
        university.SetActive(school is not null);
        if (school is not null)
        {
            universityLabel.Text = string.Format(Localization.Get("Common.Avatar.GraduateUniversity"), school.FullName);
            // The degree can't be null here, since the school was found through it.
            topIcon.SetActive(avatar.universityDegree.IsTop);
        }
    }

    /// <summary>
    /// A card of 400 by 600 in a target of 800 by 900 gets the smaller of 2 and 1.5. At 1.5 it
    /// fills the height and leaves room at the sides.
    /// </summary>
    public float CalculateScale(Vector2 target) => CalculateScale(new Vector2(contents.Width, contents.Height), target);

    public void SetScale(float scale) => Object.LocalScale = new Vector3(scale, scale, 1);

    public void SetTargetSize(float width, float height) => SetScale(CalculateScale(new Vector2(width, height)));

    /// <summary>Writes the card into a file, over the one before, and tells where. When that fails the callback gets null.</summary>
    public void CaptureImage(Action<string?> onCaptured)
    {
        var (source, corners) = (UIManager.Instance.Camera, contents.WorldCorners);
        // Corners 0 and 2 lie opposite each other, so their mean is the middle of the card,
        // whatever its pivot.
        var middle = (corners[0] + corners[2]) / 2;
        // Keeps the Z of the UI camera, so the card is seen from the same depth as on the screen.
        var imageCamera = new SceneObject("ImageCamera", Object) { Position = middle with { Z = source.Object.Position.Z } }.AddComponent<Camera>();
        imageCamera.CopySettings(source);
        // An orthographic size is half the height in view: a card 6 units high needs 3 to fill the
        // picture from top to bottom. The width in view follows from the shape of imageSize. This
        // comes after CopySettings so that the copied size doesn't replace it.
        imageCamera.OrthographicSize = (corners[2].Y - corners[0].Y) / 2;
        ScreenCapturer.Instance.CaptureTargets([imageCamera], imageSize).AddTo(this).Done(image => onCaptured(Save(image)));
        imageCamera.Object.DestroyNow();
    }

    private static string? Save(Texture image)
    {
        // Failures of input, output or access end as null, which the callback receives in place of
        // a path. Other exceptions pass through.
        try
        {
            // CreateDirectory also returns a folder that exists already, so there is no need to
            // look for it first.
            var path = Path.Combine(Directory.CreateDirectory(Path.Combine(DataPath.InternalCachePath, "share")).FullName, "marriage_picture.png");
            File.WriteAllBytes(path, image.EncodePng());
            return path;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"The marriage picture could not be written: {e.Message}");
            return null;
        }
    }
}

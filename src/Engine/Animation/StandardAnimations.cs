/*
 * Keeps the shared screen animations as text and hands out controllers and clips from it by name.
 * The text is parsed when something is first looked up, and both lookups read that one result.
 * AnimationLoader asks here for names that an animation file uses but doesn't hold, before it
 * turns to Resources, so a name found here wins over an asset of the same name.
 */
namespace Marrowby.Engine;

/// <summary>
/// The state machine that all screens share, and its usual ways to come and go. "show" leads to the resting state Shown,
/// "hide" to Hidden; "suspend" and "resume" do the same for a screen that makes room for the next one.
/// </summary>
public static class StandardAnimations
{
    /// <summary>
    /// A variant swaps clips by name and keeps the states and triggers of Window, so the name on
    /// its left must be a clip that Window plays. The clips have to join without a jump. Shown has
    /// no clip, so those that bring a panel in end at 1 on their * lines and at 0 on their + lines.
    /// Hidden plays IsGone, which must begin where the closing clip stops: in LeftPanel, GoesLeft
    /// ends at -460 after 0.22 seconds, and IsLeft, put in for IsGone, holds -460.
    /// </summary>
    private const string Text = """
        clip WindowOpens
            MainPanel *scale   0: 0.92  0.12: 1 pop
            MainPanel *alpha   0: 0     0.08: 1 out
        clip WindowCloses
            MainPanel *scale   0: 1     0.12: 0.96 in
            MainPanel *alpha   0: 1     0.12: 0 in
        clip IsGone
            MainPanel *alpha   0: 0

        clip NextComes
            MainPanel +x       0: 48    0.2: 0 out
            MainPanel *alpha   0: 0     0.16: 1 out
        clip NextGoes
            MainPanel +x       0: 0     0.2: 48 out
            MainPanel *alpha   0: 1     0.16: 0 out
        clip FormerGoes
            MainPanel +x       0: 0     0.2: -48 out
            MainPanel *alpha   0: 1     0.16: 0 out
        clip FormerComes
            MainPanel +x       0: -48   0.2: 0 out
            MainPanel *alpha   0: 0     0.16: 1 out

        clip Appears
            MainPanel *alpha   0: 0     0.16: 1
        clip Vanishes
            MainPanel *alpha   0: 1     0.12: 0

        clip BubbleGrows
            MainPanel *scale   0: 0.3   0.14: 1 pop
            MainPanel *alpha   0: 0     0.07: 1
        clip BubbleShrinks
            MainPanel *scale   0: 1     0.1: 0.5 in
            MainPanel *alpha   0: 1     0.1: 0 in

        clip ComesFromLeft
            MainPanel +x       0: -460  0.22: 0 out
        clip GoesLeft
            MainPanel +x       0: 0     0.22: -460 in
        clip IsLeft
            MainPanel +x       0: -460
        clip ComesFromRight
            MainPanel +x       0: 460   0.22: 0 out
        clip GoesRight
            MainPanel +x       0: 0     0.22: 460 in
        clip IsRight
            MainPanel +x       0: 460

        clip ToastComes
            MainPanel +x       0: -320  0.24: 0 out
        clip ToastFades
            MainPanel *alpha   0: 1     0.3: 0

        controller Window
            trigger show hide suspend resume
            state Waiting
            state Opening   clip WindowOpens   then Shown
            state Shown
            state Closing   clip WindowCloses  then Hidden
            state Hidden    clip IsGone
            state Leaving   clip FormerGoes    then Hidden
            state Returning clip FormerComes   then Shown
            any -> Opening    on show
            any -> Closing    on hide
            any -> Leaving    on suspend
            any -> Returning  on resume

        variant View of Window
            WindowOpens = NextComes
            WindowCloses = NextGoes
        variant Fade of Window
            WindowOpens = Appears
            WindowCloses = Vanishes
            FormerGoes = Vanishes
            FormerComes = Appears
        variant Bubble of Window
            WindowOpens = BubbleGrows
            WindowCloses = BubbleShrinks
            FormerGoes = Vanishes
            FormerComes = Appears
        variant LeftPanel of Window
            WindowOpens = ComesFromLeft
            WindowCloses = GoesLeft
            IsGone = IsLeft
            FormerGoes = GoesLeft
            FormerComes = ComesFromLeft
        variant RightPanel of Window
            WindowOpens = ComesFromRight
            WindowCloses = GoesRight
            IsGone = IsRight
            FormerGoes = GoesRight
            FormerComes = ComesFromRight
        variant Toast of Window
            WindowOpens = ToastComes
            WindowCloses = ToastFades
        """;

    /// <summary>
    /// Lazy parses once even when several threads ask together. If the text can't be parsed, the
    /// same exception comes back at each later lookup. No lookup for foreign names is passed, and
    /// the variants use only clips defined above.
    /// </summary>
    private static readonly Lazy<AnimationText> Made = new(static () => AnimationText.Parse("StandardAnimations", Text));

    /// <summary>
    /// An unknown name gives null and doesn't throw, which lets AnimationLoader go on to its next
    /// source.
    /// </summary>
    public static AnimatorController? FindController(string name) => Made.Value.Controllers.GetValueOrDefault(name);
    /// <summary>
    /// AnimationLoader asks for a clip before a controller, so a clip would win if both had the
    /// same name.
    /// </summary>
    public static AnimationClip? FindClip(string name) => Made.Value.Clips.GetValueOrDefault(name);
}

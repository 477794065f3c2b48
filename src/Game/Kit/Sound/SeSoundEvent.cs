using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the events of clips play effects: only those of its list, by their names or by tags.</summary>
public class SeSoundEvent : Component
{
    [Authored("\"tag effect\" for each effect, between commas.")]
    private List<SeEmit> infoList = [];

    public void Emit(string name) => Play(infoList.Find(info => info.se == name));

    public void EmitWithTag(string tag) => Play(infoList.Find(info => info.tag == tag));

    internal static void Register() =>
        TemplateValues.Register<List<SeEmit>>((text, _) => TemplatePairs.Read(text).Select(pair => new SeEmit(pair.Key, pair.Value)).ToList());

    private static void Play(SeEmit? info)
    {
        if (info is not null)
        {
            SoundManager.Instance.PlaySound(info.se);
        }
    }

    public sealed record SeEmit(string tag, string se);
}

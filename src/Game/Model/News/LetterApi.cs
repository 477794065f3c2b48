/*
 * Lists, receives and deletes letters on the server. Answers are wrapped as LetterModel, whose own
 * methods call these.
 */
using Marrowby;
using Model;

namespace Api;

public sealed class LetterApi : ServerApi
{
    private const string path = "/api/letters";

    public static Promise<List<LetterModel>> Index() =>
        Get<List<Data.Letter>>(path).Select(static letters => letters.ConvertAll(static letter => new LetterModel(letter)));

    /// <summary>Gives the letter as it is now, with everything that was attached.</summary>
    public static Promise<LetterModel> Receive(LetterModel letter) =>
        Get<Data.Letter>($"{path}/{letter.Id}/receive").Select(static received => new LetterModel(received));

    /// <summary>
    /// The answer's content isn't used: the caller gets back the very letter that it passed in.
    /// </summary>
    public static Promise<LetterModel> Destroy(LetterModel letter) => Delete($"{path}/{letter.Id}").Select(_ => letter);
}

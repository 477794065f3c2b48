/*
 * Keeps a household's mailbox: Greet and Send put letters in, and the routes list, open and delete
 * them. Receive hands over what is attached, and the read mark is what keeps it from being given
 * twice. The unread count on the user is derived from the list, so CountUnread follows each change
 * to the list or to a read mark.
 */
using Data;

namespace Marrowby.Server;

/// <summary>The mailbox. What is attached to a letter is given when it is opened first.</summary>
internal static class Letters
{
    private const int WelcomeMoney = 500, WelcomeCrystals = 5;

    public static void Map(Routes routes)
    {
        routes.Get("/api/letters", call => call.Home.Books.Letters);
        routes.Get("/api/letters/{id:int}/receive", Receive);
        routes.Delete("/api/letters/{id:int}", call =>
        {
            call.Home.Books.Letters.RemoveAt(Find(call));
            CountUnread(call);
            return null;
        });
    }

    /// <summary>
    /// Sends the neighbours' welcome with its gifts, once the tutorial is over and unless the player has had a letter before.
    /// </summary>
    public static void Greet(Call call)
    {
        // Asks for the last id and not for letters in the list, because the list is empty again
        // once the player has deleted them.
        if (call.Home.InTutorial || call.Home.Books.LastIds.ContainsKey("letter"))
        {
            return;
        }

        var texts = call.World.Content.Texts;
        Send(call, new Letter { title = texts["Server.Letter.Welcome.Title"], message = texts["Server.Letter.Welcome.Text"], money = WelcomeMoney, crystal = WelcomeCrystals });
    }

    public static void Send(Call call, Letter letter)
    {
        letter.id = call.Home.NewId("letter");
        letter.sendAt = call.Now;
        call.Home.Books.Letters.Insert(0, letter);
        CountUnread(call);
    }

    /// <summary>Opened again, a letter gives nothing more.</summary>
    private static object Receive(Call call)
    {
        var (letters, place) = (call.Home.Books.Letters, Find(call));
        var letter = letters[place];
        if (!letter.read)
        {
            call.GiveDrop(letter.crystal, letter.money, null);
            if (letter.mstItemId is { } item)
            {
                // An item without an amount counts as 0.
                call.Give(item, letter.mstItemAmount ?? 0);
            }

            if (letter.mstDecorationFacilityId is { } decoration)
            {
                Storage.Receive(call, decoration, letter.mstDecorationFacilityAmount ?? 0);
            }

            letter.read = true;
            // The changed letter goes back into its place before CountUnread reads the list.
            letters[place] = letter;
            CountUnread(call);
        }

        return letter;
    }

    /// <summary>
    /// FindIndex yields -1 for an unknown id, which fails the pattern and ends in a refusal, so
    /// callers may use the place unchecked.
    /// </summary>
    private static int Find(Call call) => call.Home.Books.Letters.FindIndex(letter => letter.id == call.Id()) is >= 0 and var place
        ? place
        : throw new Refusal(Refusal.NotFound, $"no letter {call.Id()}");

    private static void CountUnread(Call call) =>
        call.Home.User.Popularity.UnreadLetterCount = call.Home.Books.Letters.Count(static letter => !letter.read);
}

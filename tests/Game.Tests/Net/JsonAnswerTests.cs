/*
 * Feeds literal JSON texts to JsonStreamDeserializer and checks what it forgives and what it
 * refuses. The first test reads texts with odd casing, unknown members or trailing words and
 * compares the resulting fields, while the second expects a failure from each text. Both go
 * through the helper at the end, which needs neither server nor host.
 */
using System.Text;
using Newtonsoft.Json;

namespace Marrowby.Tests;

/// <summary>What JSON answers may look like, and what they become.</summary>
public class JsonAnswerTests
{
    [Fact]
    public void AnswersAreReadGenerously()
    {
        var env = Read<Data.Env>("{\"SERVERTIME\":\"2025-06-10T09:00:00+09:00\",\"wallAdEnabled\":1,\"news\":{\"a\":[1]}} and more");
        Assert.Equal(("2025-06-10T09:00:00+09:00", true, false), (env.serverTime, env.wallAdEnabled, env.videoAdEnabled));

        // The id comes as a string and the nickname as a number, and both are converted to the
        // types of their fields. timer and firstCrystalSales are absent from the text and still
        // must not be null.
        var user = Read<Data.NeighborUser>("{\"id\":\"7\",\"nickname\":5,\"tutorialState\":\"DONE\",\"subStatus\":{\"praisable\":true}}");
        Assert.Equal((7, "5", TutorialStates.Done, true), (user.id, user.nickname, user.tutorialState, user.subStatus.praisable));
        Assert.NotNull(user.timer);
        Assert.Empty(user.firstCrystalSales);

        // $type and $ref have no effect here: the result is an AvatarModel all the same. vitality
        // is absent and stays 0.
        var avatar = Read<AvatarModel>("{\"gender\":1,\"trait\":[1,2],\"ability\":{\"charm\":3},\"$type\":\"System.Object\",\"$ref\":\"1\"}");
        Assert.Equal((AvatarModelEnums.Gender.Female, 2, 3, 0), (avatar.gender, avatar.trait.Count, avatar.ability.charm, avatar.ability.vitality));

        // fId fills facilityId, and the later member that bears the field's own name, with 9, does
        // not overwrite the 1.
        var position = Read<Data.Layout>("{\"positions\":[{\"fId\":1,\"mstId\":2,\"u\":3,\"v\":4,\"d\":1,\"facilityId\":9}]}").positions[0];
        Assert.Equal((1, 2, FacilityModelEnums.Direction.Back), (position.facilityId, position.mstFacilityId, position.direction));
        Assert.Null(Read<Data.UserTimer>("{\"lastAdoptedAt\":\"2025-06-10T09:00:00+09:00\",\"houseExpandUntil\":\"\"}").houseExpandUntil);
        Assert.Null(Read<Data.Order>(""));
    }

    /// <summary>
    /// An empty text fails here although it gives null for Data.Order above, so the outcome depends
    /// on the type asked for. 99999999999 lies beyond the 32-bit range.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"id\":null}")]
    [InlineData("{\"id\":99999999999}")]
    [InlineData("{\"id\":1,\"sendAt\":null}")]
    [InlineData("{\"id\":1,\"sendAt\":5}")]
    [InlineData("{\"id\":1")]
    [InlineData("<html></html>")]
    public void NonsenseFailsAsAWhole(string text) =>
        Assert.True(Record.Exception(() => Read<Data.Letter>(text)) is JsonException or FormatException);

    private static T Read<T>(string text) => JsonStreamDeserializer.Read<T>(Encoding.UTF8.GetBytes(text));
}

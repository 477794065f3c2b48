/*
 * Checks the reading and writing of master data in MessagePack, with most of the weight on what
 * the decoder refuses. Whole documents go through MstDocument; single odd ones are written by hand
 * with a Writing callback, which Decode runs before giving the bytes to MsgPackDecoder. WriteOne
 * makes the commonest of these, a map with a single key. The decoder is strict about types and
 * names but skips keys it doesn't know.
 */
using System.Buffers;
using Data;
using MessagePack;
using Model;

namespace Marrowby.Tests;

/// <summary>The forms that a master-data document may have, and what each of them becomes.</summary>
public class MsgPackTests
{
    /// <summary>
    /// MessagePackWriter is a ref struct that has to be passed by reference, which an ordinary
    /// Action can't do.
    /// </summary>
    private delegate void Writing(ref MessagePackWriter writer);

    [Fact]
    public void ADocumentComesBackAsItWasWritten()
    {
        // The values are chosen to reach different encodings: a letter beyond ASCII, a negative
        // number, one above 16 bits, an empty array and nested objects.
        var mst = new Mst
        {
            items = [new MstItem { id = 3, name = "Möhre", stored = ItemStoreType.InSilo, trade = true }],
            shops = [new MstShop { startAt = GameTime.Parse("2025-06-10T09:00:00+09:00"), configs = [new MstShopConfig { crystal = 2 }] }],
            untappedLands = [new MstUntappedLand { uv = [new GridUV(-1, 200000)], adjoinId = [] }],
            config = new GameConfig { gameYear = 43200, university = { reportCountRate = { good = 0.5 } } },
        };
        var document = MstDocument.Write(mst);
        var read = MstDocument.Read(document);

        // Writing the result again must give the same bytes, which also covers the members that
        // aren't compared one by one below.
        Assert.Equal(document, MstDocument.Write(read));
        Assert.Equal(("Möhre", ItemStoreType.InSilo, true), (read.items[0].name, read.items[0].stored, read.items[0].trade));
        // The unset endAt comes back as null, just as a table that was never filled does in the
        // last assert.
        Assert.Equal((mst.shops[0].startAt, null, 2), (read.shops[0].startAt, read.shops[0].endAt, read.shops[0].configs[0].crystal));
        Assert.Equal(mst.untappedLands[0].uv, read.untappedLands[0].uv);
        Assert.Equal((43200, 0.5), (read.config.gameYear, read.config.university.reportCountRate.good));
        Assert.Null(read.talismans);
    }

    [Fact]
    public void KeysCountByTheirExactNameAndTheLastWins()
    {
        // The value of the unknown key is nested and holds an id of its own, so it must be skipped
        // as a whole. Power differs in its capital letter and leaves power at 0; of the two ids, 4
        // and then 5, the later one stays.
        var item = Decode<MstItem>((ref w) =>
        {
            w.WriteMapHeader(5);
            w.Write("unknown");
            w.WriteArrayHeader(2);
            w.Write(new string('x', 40));
            w.WriteMapHeader(1);
            w.Write("id");
            w.Write(1);
            w.Write("Power");
            w.Write(9);
            w.Write("id");
            w.Write(4);
            w.Write("id");
            w.Write(5);
            w.Write("stored");
            w.Write("InSilo");
        });

        Assert.Equal((5, 0, ItemStoreType.InSilo), (item.id, item.power, item.stored));
    }

    [Fact]
    public void WhatADocumentLeavesOutIsZeroWhateverTheConstructorSays() =>
        Assert.Equal(0, Decode<GameConfig>((ref w) => w.WriteMapHeader(0)).gameYear);

    /// <summary>
    /// 2147483648 is one more than an int can hold, and 5,000,000,000 exceeds even a uint. 1.0
    /// fails although it is whole, because the encoded type counts, and insilo fails for its small
    /// letters.
    /// </summary>
    public static TheoryData<string, object?> BadValues => new()
    {
        { "id", null }, { "id", "3" }, { "id", 2147483648u }, { "id", 5_000_000_000L }, { "id", 1.0 }, { "trade", 1 }, { "name", 7 },
        { "stored", "insilo" }, { "stored", "Nowhere" }, { "id", new byte[] { 1 } },
    };

    [Theory]
    [MemberData(nameof(BadValues))]
    public void AValueThatItsMemberCannotHoldFailsTheDocument(string key, object? value)
    {
        var failure = Record.Exception(() => Decode<MstItem>((ref w) => WriteOne(ref w, key, value)));
        // Two kinds of exception are accepted. If nothing is thrown, failure is null, neither
        // pattern matches, and the test fails as it should.
        Assert.True(failure is FormatException or NotSupportedException, $"{failure}");
    }

    [Fact]
    public void FractionsAndTimesAreStrictToo()
    {
        // An integer isn't widened to a double, so 1 is refused where 1.0 is taken.
        Assert.ThrowsAny<NotSupportedException>(() => Decode<MstTradeShipUpgrade>((ref w) => WriteOne(ref w, "amount", 1)));
        Assert.Equal(1.0, Decode<MstTradeShipUpgrade>((ref w) => WriteOne(ref w, "amount", 1.0)).amount);
        Assert.ThrowsAny<NotSupportedException>(() => Decode<MstTalisman>((ref w) => WriteOne(ref w, "expiresAt", null)));
        Assert.ThrowsAny<FormatException>(() => Decode<MstTalisman>((ref w) => WriteOne(ref w, "expiresAt", "soon")));
        // Nil is fine here because startAt is nullable; expiresAt above refuses it.
        Assert.Null(Decode<MstShop>((ref w) => WriteOne(ref w, "startAt", null)).startAt);
    }

    [Fact]
    public void ADocumentOfNothingHoldsNoTables() => Assert.ThrowsAny<NotSupportedException>(() => MstDocument.Read(new byte[] { MessagePackCode.Nil }));

    [Fact]
    public void HalfADocumentIsNone()
    {
        var document = MstDocument.Write(new Mst { items = [new MstItem { id = 3, name = "Carrot" }] });
        // Starts with an empty input and cuts at every seventh byte, so the end falls inside keys,
        // values and headers alike. The full length is left out, since that one is valid.
        for (var length = 0; length < document.Length; length += 7)
        {
            Assert.ThrowsAny<FormatException>(() => MstDocument.Read(document.AsMemory(0, length)));
        }
    }

    private static void WriteOne(ref MessagePackWriter writer, string key, object? value)
    {
        writer.WriteMapHeader(1);
        writer.Write(key);
        // The runtime type of the value picks the overload and thereby the encoding. A value of
        // another type would leave the key without a value, so new kinds of test data need their
        // own case.
        switch (value)
        {
            case null: writer.WriteNil(); break;
            case string text: writer.Write(text); break;
            case int number: writer.Write(number); break;
            case uint number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case byte[] bytes: writer.Write(bytes); break;
        }
    }

    private static T Decode<T>(Writing write)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        write(ref writer);
        // The writer keeps its last bytes to itself until it is flushed; without this the buffer
        // would lack them.
        writer.Flush();
        return MsgPackDecoder.Decode<T>(buffer.WrittenMemory);
    }
}

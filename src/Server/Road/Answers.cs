using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Marrowby.Server;

/// <summary>
/// The last answers to writes, by the id that a client gives each of them. It sends a write again under the same id when the
/// answer was lost; answered from here, the work is done once.
/// </summary>
internal sealed class Answers(Database database)
{
    private const int Kept = 1000;

    /// <summary>Fast rather than small: it saves the disk most of a snapshot.</summary>
    private const int PackingEffort = 1;
    private const int PackingWindow = 18;

    public static byte[] Digest(string method, string target, byte[] body)
    {
        var digest = new XxHash128();
        digest.Append(Encoding.UTF8.GetBytes(method + " " + target + "\n"));
        digest.Append(body);
        return digest.GetCurrentHash();
    }

    /// <summary>The answer given before, or null. Refuses an id that stood for another request.</summary>
    public (int Status, byte[] Body)? Find(int household, string request, byte[] question)
    {
        var rows = database.Connection.Query<Row>("SELECT question, status, body FROM answer WHERE household = ? AND request = ?", household, request);
        if (rows.Count == 0)
        {
            return null;
        }

        return rows[0].Question.AsSpan().SequenceEqual(question) ? (rows[0].Status, Unpack(rows[0].Body)) : throw new Refusal("this request id has been used for something else");
    }

    public void Keep(int household, string request, byte[] question, (int Status, byte[] Body) answer)
    {
        database.Connection.Execute("INSERT INTO answer (household, request, question, status, body) VALUES (?, ?, ?, ?, ?)", household, request, question, answer.Status, Pack(answer.Body));
        database.Connection.Execute("DELETE FROM answer WHERE number <= last_insert_rowid() - ?", Kept);
    }

    private static byte[] Pack(byte[] body)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(body.Length)];
        return BrotliEncoder.TryCompress(body, packed, out var length, PackingEffort, PackingWindow) ? packed[..length] : throw new InvalidOperationException("An answer cannot be packed.");
    }

    private static byte[] Unpack(byte[] packed)
    {
        using var stream = new BrotliStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var body = new MemoryStream();
        stream.CopyTo(body);
        return body.ToArray();
    }

    private sealed class Row
    {
        public byte[] Question { get; set; } = [];

        public int Status { get; set; }

        public byte[] Body { get; set; } = [];
    }
}

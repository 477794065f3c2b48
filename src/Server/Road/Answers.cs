using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Marrowby.Server;

/// <summary>
/// The last answers to each household's writes, by the id that a client gives each of them. It sends a write again under the same
/// id when the answer was lost; answered from here, the work is done once.
/// </summary>
internal sealed class Answers(Database database)
{
    /// <summary>Answers kept for a household. A client has never more than a few writes under way.</summary>
    private const int Kept = 32;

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
        var known = database.Read(
            "SELECT question, status, body FROM answer WHERE household = ? AND request = ?",
            static row => (Question: row.Bytes(0), Status: row.Int(1), Body: row.Bytes(2)),
            household,
            request);
        if (known is not [var answer])
        {
            return null;
        }

        return answer.Question.AsSpan().SequenceEqual(question) ? (answer.Status, Unpack(answer.Body)) : throw new Refusal("this request id has been used for something else");
    }

    public void Keep(int household, string request, byte[] question, (int Status, byte[] Body) answer)
    {
        database.WritePassing("INSERT INTO answer (household, request, question, status, body) VALUES (?, ?, ?, ?, ?)", household, request, question, answer.Status, Pack(answer.Body));
        database.WritePassing("DELETE FROM answer WHERE household = ?1 AND number <= (SELECT number FROM answer WHERE household = ?1 ORDER BY number DESC LIMIT 1 OFFSET ?2)", household, Kept);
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
}

using OggVorbisEncoder;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Writes Ogg Vorbis files that have exactly the samples they were given, so that loops stay loops.</summary>
public static class OggFile
{
    private const int EncoderSkips = 1024, Chunk = 1024;

    /// <param name="loops">Lets the encoder hear the end before the start and the start after the end, so that it hides no fade in the seam.</param>
    public static byte[] Encode(Stereo sound, bool loops, float quality = 0.35f)
    {
        var info = VorbisInfo.InitVariableBitRate(2, Stereo.Rate, quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        using var file = new MemoryStream();
        WritePages(stream, file, all: true);

        // The encoder's own count of samples slips when a sound starts with a bang, so it is counted here:
        // two neighbouring blocks, short or long, overlap in half of each.
        var encoder = ProcessingState.Create(info);
        int written = 0, blockBefore = 0;
        bool ended = false;
        for (int start = -EncoderSkips; !ended; start += Chunk)
        {
            encoder.WriteData([Cut(sound.Left, start, loops), Cut(sound.Right, start, loops)], Chunk, 0);
            while (!ended && encoder.PacketOut(out OggPacket packet))
            {
                int block = info.CodecSetup.BlockSizes[(packet.PacketData[0] >> 1) & 1];
                written += blockBefore == 0 ? 0 : (blockBefore + block) / 4;
                blockBefore = block;
                ended = written >= sound.Length;
                stream.PacketIn(new OggPacket(packet.PacketData, ended, Math.Min(written, sound.Length), packet.PacketNumber));

                // A page of its own for the first block: some players take their bearings from the first page.
                WritePages(stream, file, all: written == 0);
            }
        }

        WritePages(stream, file, all: true);
        return file.ToArray();
    }

    private static float[] Cut(float[] channel, int start, bool loops)
    {
        var cut = new float[Chunk];
        for (int i = 0; i < Chunk; i++)
        {
            int at = start + i;
            bool inside = at >= 0 && at < channel.Length;
            cut[i] = inside ? channel[at] : loops ? channel[(at + channel.Length) % channel.Length] : 0;
        }

        return cut;
    }

    private static void WritePages(OggStream stream, Stream file, bool all)
    {
        while (stream.PageOut(out OggPage page, all))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}

/*
 * Builds a WebM file in memory from WebP pictures and an optional sound. Build writes the head,
 * encodes the sound into 20 ms packets, then merges packets and pictures by time through
 * WriteBlock. Blocks collect in a cluster buffer, because an element's size precedes its content;
 * EndCluster moves the finished cluster to the film. Film reads this layout back and shares the
 * constants Rate, Packet and Lead, so a change to the format or to these values must suit both
 * classes.
 */
using System.Buffers.Binary;
using System.Text;
using Concentus;
using Concentus.Enums;
using SkiaSharp;

namespace Engine;

/// <summary>One video frame, encoded as a lossy WebP image, and its timestamp.</summary>
public readonly record struct FilmPicture(byte[] Webp, TimeSpan Time)
{
    private const int Quality = 78;

    public static unsafe FilmPicture From(int width, int height, byte[] pixels, TimeSpan time)
    {
        fixed (byte* start = pixels)
        {
            // The pixmap only borrows the pinned array, so encoding must finish inside the fixed
            // block. The opaque format ignores the fourth byte of each pixel.
            using var image = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgb888x, SKAlphaType.Opaque), (nint)start);
            using var data = image.Encode(SKEncodedImageFormat.Webp, Quality) ?? throw new InvalidOperationException("The picture can't be encoded");
            return new FilmPicture(data.ToArray(), time);
        }
    }
}

/// <summary>Writes WebM videos without an external encoder. The VP8 key frames are taken from lossy WebP images, and the audio is encoded as Opus.</summary>
public sealed class FilmWriter
{
    /// <summary>
    /// Packet counts samples and PacketTime milliseconds of the same span: 48,000 / 50 = 960
    /// samples last 20 ms. They must change together.
    /// </summary>
    internal const int Rate = 48_000, Packet = Rate / 50, PacketTime = 20;

    /// <summary>Opus pre-skip: the samples of encoder delay before the audio starts.</summary>
    internal const int Lead = 312;

    /// <summary>
    /// BlockHead is a rounded-up allowance for the 13 bytes that WriteBlock adds to a packet: 1 for
    /// the id, 8 for the size and 4 for the block's own header.
    /// </summary>
    private const int LongestPacket = 1500, BlockHead = 16, BitsPerSecond = 64_000;

    /// <summary>Maximum cluster duration in milliseconds. A block's timestamp is a 16-bit offset from its cluster's start.</summary>
    private const int ClusterTime = 1000;

    private readonly MemoryStream _film = new(), _cluster = new();
    private long _clusterStart;

    private FilmWriter() { }

    /// <summary>Returns a complete WebM file. The audio starts at time 0.</summary>
    public static byte[] Write(int width, int height, IReadOnlyList<FilmPicture> pictures, TimeSpan length, AudioClip? sound = null) =>
        new FilmWriter().Build(width, height, pictures, length, sound);

    private byte[] Build(int width, int height, IReadOnlyList<FilmPicture> pictures, TimeSpan length, AudioClip? sound)
    {
        WriteHead(width, height, length, sound is not null);
        var packets = sound is null ? [] : EncodeAudio(sound);
        // reserve the full size: growing by doubling would need up to three times the video's size in memory
        _film.Capacity += pictures.Sum(picture => picture.Webp.Length) + packets.Sum(packet => packet.Length + BlockHead);
        var next = 0;
        // Pictures must come in ascending time order, because cluster offsets count forward and
        // Film.PictureAt searches for the last match.
        foreach (var picture in pictures)
        {
            var time = (long)picture.Time.TotalMilliseconds;
            // Sound that starts at or before the picture goes first. For a picture at 33 ms these
            // are the packets at 0 and 20 ms; the one at 40 ms waits.
            for (; next < packets.Count && next * PacketTime <= time; next++)
                WriteBlock(track: 2, packets[next], next * PacketTime);
            // The reverse of Film.Wrap: the frame's length is at byte 16 and its data at byte 20,
            // which holds only if the VP8 chunk directly follows the 12-byte RIFF header. The
            // length leaves out any padding byte.
            var frame = BinaryPrimitives.ReadInt32LittleEndian(picture.Webp.AsSpan(16));
            WriteBlock(track: 1, picture.Webp.AsSpan(20, frame), time);
        }
        for (; next < packets.Count; next++)
            WriteBlock(track: 2, packets[next], next * PacketTime);
        EndCluster();
        return _film.ToArray();
    }

    private void WriteHead(int width, int height, TimeSpan length, bool hasSound)
    {
        _film.Write(Master(0x1A45DFA3, Number(0x4286, 1), Number(0x42F7, 1), Number(0x42F2, 4), Number(0x42F3, 8), Text(0x4282, "webm"), Number(0x4287, 2), Number(0x4285, 2)));
        // the Segment element, with unknown size
        _film.Write([0x18, 0x53, 0x80, 0x67, 0x01, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF]);
        // One tick is 1,000,000 ns, so the duration and all block times are in milliseconds.
        _film.Write(Master(0x1549A966, Number(0x2AD7B1, 1_000_000), Real(0x4489, length.TotalMilliseconds), Text(0x4D80, "Nubbix"), Text(0x5741, "Nubbix")));
        var picture = Master(0xAE, Number(0xD7, 1), Number(0x73C5, 1), Number(0x83, 1), Text(0x86, "V_VP8"), Master(0xE0, Number(0xB0, width), Number(0xBA, height)));
        _film.Write(hasSound ? Master(0x1654AE6B, picture, SoundTrack()) : Master(0x1654AE6B, picture));
    }

    private static byte[] SoundTrack()
    {
        var head = new byte[19];
        "OpusHead"u8.CopyTo(head);
        (head[8], head[9]) = (1, 1);
        // Tells other players how many samples to skip. Film doesn't read this header and uses
        // Lead directly.
        BinaryPrimitives.WriteUInt16LittleEndian(head.AsSpan(10), Lead);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(12), Rate);
        return Master(0xAE, Number(0xD7, 2), Number(0x73C5, 2), Number(0x83, 2), Text(0x86, "A_OPUS"), Element(0x63A2, head), Number(0x56BB, 80_000_000),
            Master(0xE1, Real(0xB5, Rate), Number(0x9F, 1)));
    }

    private static List<byte[]> EncodeAudio(AudioClip sound)
    {
        var coder = OpusCodecFactory.CreateEncoder(Rate, 1, OpusApplication.OPUS_APPLICATION_AUDIO);
        coder.Bitrate = BitsPerSecond;
        var (samples, packet, packets) = (new short[Packet], new byte[LongestPacket], new List<byte[]>());
        // Source frames per output sample. A 44,100 Hz sound gives 0.91875, so output sample 10
        // lies at place 9.1875, between frames 9 and 10.
        var step = sound.OwnRate / (double)Rate;
        for (var start = 0; start * step < sound.Frames; start += Packet)
        {
            for (var i = 0; i < Packet; i++)
                samples[i] = At((start + i) * step);
            // The range copies the used bytes into a new array, so the packet buffer can be
            // reused.
            packets.Add(packet[..coder.Encode(samples, Packet, packet, packet.Length)]);
        }
        return packets;

        // Interpolates linearly between two neighbouring frames, using only the first channel.
        // From the last frame on there is no right neighbour, so the result is silence, which also
        // fills up the final packet.
        short At(double place)
        {
            var (at, part) = ((int)place, place % 1);
            return at + 1 < sound.Frames ? (short)double.Lerp(sound.Samples.Span[at * sound.Channels], sound.Samples.Span[(at + 1) * sound.Channels], part) : (short)0;
        }
    }

    private void WriteBlock(byte track, ReadOnlySpan<byte> data, long time)
    {
        if (time - _clusterStart >= ClusterTime)
        {
            // Must run before the new start is set, since EndCluster writes the old one into the
            // cluster it closes.
            EndCluster();
            _clusterStart = time;
        }
        var block = new byte[4 + data.Length];
        // The high bit marks a one-byte track number, so the tracks become 0x81 and 0x82. Film
        // recognises pictures by 0x81.
        block[0] = (byte)(0x80 | track);
        BinaryPrimitives.WriteInt16BigEndian(block.AsSpan(1), (short)(time - _clusterStart));
        block[3] = 0x80;
        data.CopyTo(block.AsSpan(4));
        _cluster.Write(Element(0xA3, block));
    }

    private void EndCluster()
    {
        // An empty buffer writes nothing, for example when the very first block is already at 1000
        // ms or later.
        if (_cluster.Length > 0)
            _film.Write(Master(0x1F43B675, Number(0xE7, _clusterStart), _cluster.ToArray()));
        _cluster.SetLength(0);
    }

    private static byte[] Master(uint id, params ReadOnlySpan<byte[]> children)
    {
        var content = new MemoryStream();
        foreach (var child in children)
            content.Write(child);
        return Element(id, content.ToArray());
    }

    private static byte[] Text(uint id, string text) => Element(id, Encoding.ASCII.GetBytes(text));

    private static byte[] Number(uint id, long value)
    {
        var bytes = new byte[8];
        BinaryPrimitives.WriteInt64BigEndian(bytes, value);
        // Stores the value without leading zero bytes: 1000 becomes 03 E8. Zero would leave
        // nothing, so it gets one zero byte.
        return Element(id, bytes.AsSpan().TrimStart((byte)0) is { Length: > 0 } shortest ? shortest : [0]);
    }

    private static byte[] Real(uint id, double value)
    {
        var bytes = new byte[8];
        // Film reads the duration as an eight-byte double, so it can't be shortened to a float.
        BinaryPrimitives.WriteDoubleBigEndian(bytes, value);
        return Element(id, bytes);
    }

    private static byte[] Element(uint id, ReadOnlySpan<byte> data)
    {
        Span<byte> head = stackalloc byte[12];
        BinaryPrimitives.WriteUInt32BigEndian(head, id);
        // The size always takes eight bytes, marked by a leading 0x01. Trimming then shortens only
        // the id: 0xA3 with 5 bytes of data starts with A3 01, six zero bytes and 05.
        BinaryPrimitives.WriteUInt64BigEndian(head[4..], 1UL << 56 | (uint)data.Length);
        return [.. head.TrimStart((byte)0), .. data];
    }
}

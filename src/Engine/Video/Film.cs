/*
 * Reads back the WebM files that FilmWriter produces. The constructor indexes everything: Parse
 * walks the element tree once and notes where each picture and audio packet lies in the byte
 * array, without copying them. It then decodes the sound in full, while Read decodes a picture on
 * demand, after Wrap has made it a WebP image. The noted ranges point into the array passed in, so
 * its content must not change while the film is in use.
 */
using System.Buffers.Binary;
using System.Numerics;
using Concentus;
using SkiaSharp;

namespace Engine;

/// <summary>A WebM video in memory, written by <see cref="FilmWriter"/>. Every frame is a key frame, so any can be decoded directly.</summary>
public sealed class Film
{
    private const uint Segment = 0x18538067, Info = 0x1549A966, Cluster = 0x1F43B675, Block = 0xA3, Start = 0xE7, Duration = 0x4489;

    private readonly byte[] _data;
    private readonly List<(Range Place, double Time)> _pictures = [];
    private readonly List<Range> _packets = [];
    /// <summary>
    /// In milliseconds. The Start element must precede its cluster's blocks, because Parse adds
    /// their offsets to this value.
    /// </summary>
    private long _clusterStart;

    public Film(byte[] data)
    {
        _data = data;
        Parse(0, data.Length);
        if (_pictures.Count == 0)
            throw new InvalidDataException("The film has no pictures");
        using var codec = SKCodec.Create(Wrap(0));
        (Width, Height) = (codec.Info.Width, codec.Info.Height);
        Sound = _packets.Count == 0 ? null : Decode();
    }

    /// <summary>The bytes of the WebM file.</summary>
    public ReadOnlyMemory<byte> Data => _data;

    public int Width { get; }
    public int Height { get; }
    public int Count => _pictures.Count;

    /// <summary>Duration in seconds.</summary>
    public double Length { get; private set; }

    public AudioClip? Sound { get; }

    /// <summary>Returns the index of the frame shown at the given time.</summary>
    public int PictureAt(double seconds) => Math.Max(0, _pictures.FindLastIndex(picture => picture.Time <= seconds + 1e-6));

    public double TimeOf(int picture) => _pictures[picture].Time;

    /// <summary>
    /// The span must hold Width * Height * 4 bytes, since the codec gets only a pointer to it.
    /// </summary>
    public unsafe void Read(int picture, Span<byte> pixels)
    {
        using var codec = SKCodec.Create(Wrap(picture));
        fixed (byte* to = pixels)
            codec.GetPixels(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)to);
    }

    /// <summary>Wraps a VP8 key frame in a WebP header, so that the image decoder can read it.</summary>
    private SKData Wrap(int picture)
    {
        var frame = _data.AsSpan(_pictures[picture].Place);
        // RIFF pads odd chunks to an even length but leaves the padding out of the chunk size. A
        // 101-byte frame gives 122 bytes in all, a RIFF size of 114 and a chunk size of 101.
        var webp = new byte[20 + frame.Length + frame.Length % 2];
        "RIFF\0\0\0\0WEBPVP8 "u8.CopyTo(webp);
        BinaryPrimitives.WriteInt32LittleEndian(webp.AsSpan(4), webp.Length - 8);
        BinaryPrimitives.WriteInt32LittleEndian(webp.AsSpan(16), frame.Length);
        frame.CopyTo(webp.AsSpan(20));
        return SKData.CreateCopy(webp);
    }

    private AudioClip Decode()
    {
        var decoder = OpusCodecFactory.CreateDecoder(FilmWriter.Rate, 1);
        var samples = new short[_packets.Count * FilmWriter.Packet];
        for (var i = 0; i < _packets.Count; i++)
            decoder.Decode(_data.AsSpan(_packets[i]), samples.AsSpan(i * FilmWriter.Packet, FilmWriter.Packet), FilmWriter.Packet);
        // Cuts off the encoder delay, so that the clip's first sample belongs to time 0.
        return new AudioClip(samples.AsMemory(FilmWriter.Lead)) { OwnRate = FilmWriter.Rate };
    }

    private void Parse(int at, int end)
    {
        while (at < end)
        {
            var id = Number(ref at, keepsMark: true);
            var size = Number(ref at, keepsMark: false);
            // The Segment's unknown size reads as 2^56 - 1, so it is limited to the end of the
            // enclosing range.
            var next = size > end - at ? end : at + (int)size;
            var content = _data.AsSpan(at..next);
            switch (id)
            {
                case Segment or Info or Cluster:
                    Parse(at, next);
                    break;
                case Start:
                    _clusterStart = 0;
                    foreach (var part in content)
                        _clusterStart = _clusterStart << 8 | part;
                    break;
                case Duration:
                    Length = BinaryPrimitives.ReadDoubleBigEndian(content) / 1000;
                    break;
                case Block when content[0] == 0x81:
                    // A block begins with a track byte, a 16-bit offset and a flags byte. Offset
                    // 40 in a cluster that starts at 1000 ms gives 1.04 seconds.
                    _pictures.Add(((at + 4)..next, (_clusterStart + BinaryPrimitives.ReadInt16BigEndian(content[1..])) / 1000.0));
                    break;
                case Block:
                    _packets.Add((at + 4)..next);
                    break;
            }
            at = next;
        }
    }

    /// <summary>Reads an EBML variable-length integer. The leading zeros of its first byte give its length.</summary>
    private long Number(ref int at, bool keepsMark)
    {
        // As a uint, 0x81 has 24 leading zeros, which gives length 1; 0x40 has 25 and gives 2;
        // 0x01 has 31 and gives 8.
        var length = BitOperations.LeadingZeroCount((uint)_data[at]) - 23;
        long value = keepsMark ? _data[at] : _data[at] & (0xFF >> length);
        for (var i = 1; i < length; i++)
            value = value << 8 | _data[at + i];
        at += length;
        return value;
    }
}

using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads 16-bit WAV files at the game's sample rate.</summary>
internal static class WavFile
{
    public static AudioClip Read(string file)
    {
        var data = File.ReadAllBytes(file).AsSpan();
        if (data.Length < 12 || !data[..4].SequenceEqual("RIFF"u8) || !data[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("This is no WAV file");

        var channels = 0;
        for (var at = 12; at + 8 <= data.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(data[(at + 4)..]);
            var chunk = data[(at + 8)..];
            chunk = chunk[..(int)Math.Min(size, (uint)chunk.Length)];
            if (data.Slice(at, 4).SequenceEqual("fmt "u8))
                channels = ChannelsOf(chunk);
            else if (data.Slice(at, 4).SequenceEqual("data"u8) && channels > 0)
                return new AudioClip(MemoryMarshal.Cast<byte, short>(chunk[..(chunk.Length / (2 * channels) * 2 * channels)]).ToArray(), channels);
            at = (int)Math.Min(at + 8L + size + (size & 1), data.Length);
        }
        throw new InvalidDataException("The WAV file has no sound in it");
    }

    private static int ChannelsOf(ReadOnlySpan<byte> format)
    {
        var (channels, rate, bits) = (format[2] | format[3] << 8, BinaryPrimitives.ReadInt32LittleEndian(format[4..]), format[14] | format[15] << 8);
        return channels is 1 or 2 && rate == AudioClip.Rate && bits == 16
            ? channels
            : throw new InvalidDataException($"The sound has {channels} channels, {rate} Hz and {bits} bits; it must have 1 or 2 channels, {AudioClip.Rate} Hz and 16 bits");
    }
}

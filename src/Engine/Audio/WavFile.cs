/*
 * Turns a WAV file into an AudioClip by slicing the file's own 16-bit data rather than decoding
 * it. Read gets the whole file as 16-bit values, Find walks the chunks through a byte view of the
 * same memory, and FormatOf checks the format chunk on the way. The byte range that comes back is
 * then converted to sample positions for the clip.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads 16-bit WAV files at the device's sample rate, or at half of it.</summary>
internal static class WavFile
{
    /// <summary>Files larger than this many bytes (music) are memory-mapped instead of loaded.</summary>
    private const int LargestInMemory = 1 << 20;

    public static AudioClip Read(string file)
    {
        // WAV chunks start at even offsets, so the whole file can be viewed as 16-bit values
        var data = new FileInfo(file).Length > LargestInMemory ? new MappedSamples(file).Memory : ReadWhole(file);
        var (sound, channels, rate) = Find(MemoryMarshal.AsBytes(data.Span));
        // Find counts in bytes but data holds 16-bit values, so both ends are halved: sound
        // starting at byte 44 starts at element 22.
        return new AudioClip(data[(sound.Start.Value / 2)..(sound.End.Value / 2)], channels) { OwnRate = rate };
    }

    private static Memory<short> ReadWhole(string file)
    {
        using var stream = File.OpenRead(file);
        // The division drops an odd last byte, and ReadExactly then fills exactly this array.
        var samples = new short[stream.Length / 2];
        stream.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return samples;
    }

    private static (Range Sound, int Channels, int Rate) Find(ReadOnlySpan<byte> data)
    {
        if (data.Length < 12 || !data[..4].SequenceEqual("RIFF"u8) || !data[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("The data is not a WAV file");

        var (channels, rate) = (0, 0);
        for (var at = 12; at + 8 <= data.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(data[(at + 4)..]);
            var start = at + 8;
            // A size that runs past the end of the file is cut to the bytes present; comparing as
            // uint keeps sizes above int.MaxValue from turning negative.
            var length = (int)Math.Min(size, (uint)(data.Length - start));
            if (data.Slice(at, 4).SequenceEqual("fmt "u8))
                (channels, rate) = FormatOf(data.Slice(start, length));
            else if (data.Slice(at, 4).SequenceEqual("data"u8) && channels > 0)
                return (start..(start + length / (2 * channels) * 2 * channels), channels, rate);
            // Chunks are padded to even length, so a size of 5 advances 6 bytes. The sum is done
            // in long and capped at the end of the data, which ends the loop instead of
            // overflowing.
            at = (int)Math.Min(start + (long)size + (size & 1), data.Length);
        }
        throw new InvalidDataException("The WAV file has no audio data");
    }

    private static (int Channels, int Rate) FormatOf(ReadOnlySpan<byte> format)
    {
        var (channels, rate, bits) = (format[2] | format[3] << 8, BinaryPrimitives.ReadInt32LittleEndian(format[4..]), format[14] | format[15] << 8);
        return channels is 1 or 2 && rate is AudioClip.Rate or AudioClip.Rate / 2 && bits == 16
            ? (channels, rate)
            : throw new InvalidDataException($"The sound has {channels} channels, {rate} Hz and {bits} bits; it must have 1 or 2 channels, {AudioClip.Rate} Hz or half of it, and 16 bits");
    }
}

using System.Text;

namespace Workshop.Sounds.Kit;

/// <summary>Writes WAV files with 16-bit samples.</summary>
public static class WaveFile
{
    public static void Write(string file, float[][] channels, int rate = Signal.Rate)
    {
        var bytes = channels[0].Length * channels.Length * 2;
        using var writer = new BinaryWriter(new BufferedStream(File.Create(file), 1 << 16), Encoding.ASCII);
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels.Length);
        writer.Write(rate);
        writer.Write(rate * channels.Length * 2);
        writer.Write((short)(channels.Length * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < channels[0].Length; i++)
            foreach (var channel in channels)
                writer.Write((short)Math.Round(Math.Clamp(channel[i], -1, 1) * short.MaxValue));
    }
}

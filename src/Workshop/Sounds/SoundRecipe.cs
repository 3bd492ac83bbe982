using Workshop.Baking;
using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>A sound that is baked into a .wav file. Loop is the loop length in seconds, or 0 for a sound that plays once.</summary>
public sealed record SoundRecipe(string Name, SoundKind Kind, double Loop, Func<float[][]> Make) : IRecipe
{
    /// <summary>Whether the sound is stored at half the sample rate to save space. That loses the highest frequencies, of which the music has little.</summary>
    public bool IsLong { get; init; }

    public string Path => $"sounds/{Name}.wav";

    public static SoundRecipe Once(string name, SoundKind kind, Func<float[]> make) =>
        new(name, kind, 0, () => [make()]);

    public static SoundRecipe Looping(string name, SoundKind kind, double loop, Func<float[]> make) =>
        new(name, kind, loop, () => [make()]);

    /// <summary>A looping tune.</summary>
    public static SoundRecipe Music(string name, SoundKind kind, Tune tune) =>
        new(name, kind, tune.Seconds, tune.Render) { IsLong = true };

    /// <summary>Several tunes in sequence, matched in loudness, that loop as a whole.</summary>
    public static SoundRecipe Medley(string name, SoundKind kind, params Tune[] tunes) =>
        new(name, kind, tunes.Sum(tune => tune.Seconds), () =>
        {
            float[][] all = [[], []];
            var start = 0.0;
            foreach (var tune in tunes)
            {
                var sound = tune.Render();
                var gain = Math.Pow(10, (kind.Decibels() - Mastering.Loudness(sound)) / 20);
                all = [.. all.Select((channel, i) => channel.With(sound[i], start, gain))];
                start += tune.Seconds;
            }

            return all;
        }) { IsLong = true };

    /// <summary>A tune that plays once.</summary>
    public static SoundRecipe Song(string name, SoundKind kind, Tune tune) =>
        new(name, kind, 0, tune.Render) { IsLong = true };

    public float[][] Finished() => Mastering.Finish(Make(), Kind.Decibels(), Loop);

    public void Bake(string file)
    {
        if (IsLong)
            WaveFile.Write(file, Array.ConvertAll(Finished(), Mastering.Halve), Signal.Rate / 2);
        else
            WaveFile.Write(file, Finished());
    }
}

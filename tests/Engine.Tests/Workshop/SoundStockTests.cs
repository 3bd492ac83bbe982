using Workshop.Sounds;
using Workshop.Sounds.Kit;

namespace Engine.Tests.Workshop;

/// <summary>A fixture that renders every sound once for all tests.</summary>
public sealed class SoundStock
{
    public IReadOnlyList<(SoundRecipe Recipe, float[][] Channels)> Sounds { get; } =
        [.. global::Workshop.Content.All<SoundRecipe>().AsParallel().AsOrdered().Select(r => (r, r.Finished()))];
}

public sealed class SoundStockTests(SoundStock stock) : IClassFixture<SoundStock>
{
    /// <summary>Catches sounds that end up quieter than their target loudness because the limiter cut their peaks heavily.</summary>
    [Fact]
    public void Sounds_of_one_kind_are_equally_loud() =>
        Assert.DoesNotContain(stock.Sounds.Select(s => (s.Recipe.Name, Off: Mastering.Loudness(s.Channels) - s.Recipe.Kind.Decibels())), s => Math.Abs(s.Off) > 1.5);

    [Fact]
    public void Nothing_clips_even_between_the_samples() =>
        Assert.Empty(stock.Sounds.Where(s => !(Decibels(s.Channels.Max(TruePeak)) < -1)).Select(s => s.Recipe.Name));

    [Fact]
    public void No_sound_has_a_DC_offset() =>
        Assert.Empty(stock.Sounds.Where(s => !s.Channels.All(c => Math.Abs(c.Average()) < 0.001)).Select(s => s.Recipe.Name));

    [Fact]
    public void Loops_repeat_without_a_click() =>
        Assert.Empty(stock.Sounds.Where(s => s.Recipe.Loop > 0 && s.Channels.Any(Clicks)).Select(s => s.Recipe.Name));

    [Fact]
    public void Sounds_that_play_once_start_and_end_in_silence() =>
        Assert.Empty(stock.Sounds.Where(s => s.Recipe.Loop == 0 && s.Channels.Any(c => Math.Abs(c[0]) > 0.01 || Math.Abs(c[^1]) > 0.01)).Select(s => s.Recipe.Name));

    [Fact]
    public void The_same_recipe_makes_the_same_sound() =>
        Assert.Empty(stock.Sounds.AsParallel().Where(s => !s.Recipe.Finished()[0].SequenceEqual(s.Channels[0])).Select(s => s.Recipe.Name));

    /// <summary>The pet's mouth follows its voice's RMS level over 1024 samples: fully open at −20 dB and closed below −40 dB.</summary>
    [Fact]
    public void Phrases_open_and_shut_the_mouth() =>
        Assert.Empty(stock.Sounds.Where(s => s.Recipe.Name.StartsWith("pet/phrase/", StringComparison.Ordinal)).Where(s =>
        {
            var levels = s.Channels[0].Chunk(1024).Select(c => Decibels(Math.Sqrt(c.Average(x => (double)x * x)))).ToList();
            return s.Channels[0].Seconds() is < 0.4 or > 1.6 || levels.Max() < -20 || levels[^1] > levels.Max() - 10;
        }).Select(s => s.Recipe.Name));

    [Theory]
    [InlineData("1 2 3", "Bar 1")]
    [InlineData("1 2 3 5 | 8 . . .", "'8'")]
    public void An_error_in_a_score_is_reported_with_its_bar_or_note(string notes, string named)
    {
        var tune = new Tune(90, 4, Tonics.C, 0, 0, new Section(0, new Line(Instruments.Marimba, notes)));
        Assert.Contains(named, Assert.Throws<FormatException>(tune.Render).Message);
    }

    private static double Decibels(double amplitude) => 20 * Math.Log10(amplitude);

    /// <summary>Whether the loop clicks where it restarts: the second difference of the samples is much larger there than anywhere nearby.</summary>
    private static bool Clicks(float[] loop)
    {
        var around = loop[^500..].Concat(loop[..500]).ToArray();
        var bends = Enumerable.Range(1, around.Length - 2).Select(i => Math.Abs(around[i - 1] - 2 * around[i] + around[i + 1])).ToArray();
        var seam = Math.Max(bends[498], bends[499]);
        return seam > 0.002 && seam > 1.5 * bends.Where((_, i) => i is < 495 or > 502).Max();
    }

    /// <summary>The peak of the reconstructed waveform, found by 4x oversampling.</summary>
    private static double TruePeak(float[] sound)
    {
        const int reach = 12;
        var peak = 0.0;
        for (var i = reach; i < sound.Length - reach; i++)
        {
            if (Math.Abs(sound[i]) < 0.6) continue;
            for (var x = -0.75; x <= 0.75; x += 0.25)
            {
                var sum = 0.0;
                for (var n = -reach; n <= reach; n++)
                {
                    var distance = Math.PI * (x - n);
                    sum += sound[i + n] * (distance == 0 ? 1 : Math.Sin(distance) / distance * Math.Pow(Math.Cos(distance / 2 / (reach + 1)), 2));
                }

                peak = Math.Max(peak, Math.Abs(sum));
            }
        }

        return peak;
    }
}

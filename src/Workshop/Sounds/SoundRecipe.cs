using System.Runtime.CompilerServices;
using Workshop.Baking;
using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>One sound of the game. A loop comes round after its length in seconds; 0 plays once.</summary>
public sealed record SoundRecipe(string Name, SoundKind Kind, double Loop, Func<float[][]> Make, string Family) : IRecipe
{
    public string Path => $"sounds/{Name}.wav";

    public IReadOnlyList<string> Sources => ["Sounds/Kit", "Sounds/SoundKind.cs", $"Sounds/{Family}"];

    public static SoundRecipe Once(string name, SoundKind kind, Func<float[]> make, [CallerFilePath] string file = "") =>
        new(name, kind, 0, () => [make()], System.IO.Path.GetFileName(file));

    public static SoundRecipe Endless(string name, SoundKind kind, double loop, Func<float[]> make, [CallerFilePath] string file = "") =>
        new(name, kind, loop, () => [make()], System.IO.Path.GetFileName(file));

    public static SoundRecipe Music(string name, SoundKind kind, Tune tune, [CallerFilePath] string file = "") =>
        new(name, kind, tune.Seconds, tune.Render, System.IO.Path.GetFileName(file));

    public float[][] Finished() => Mastering.Finish(Make(), Kind.Decibels(), Loop);

    public void Bake(string file) => WaveFile.Write(file, Finished());
}

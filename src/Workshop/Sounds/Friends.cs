using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>The friends' voice effects. The game plays them at a different pitch for each friend.</summary>
public static class Friends
{
    private static readonly Voice _friend = new(60, 370, 0.08);

    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("friends/jump", SoundKind.Effect, () => _friend.Say(new Syllable("hup", 4, 12, 0.16))),
        SoundRecipe.Once("friends/land", SoundKind.Effect, () => Thud().With(_friend.Say(new Syllable("mu", 2, -3, 0.12)), 0.01, 0.4)),
        SoundRecipe.Once("friends/cheer", SoundKind.Voice, () => _friend.Say(new("ya", 5, 9, 0.15), new("hii", 12, 14, 0.42))),
        SoundRecipe.Once("friends/gasp", SoundKind.Voice, () => (_friend with { Breath = 0.4 }).Say(new("ha", 9, 14, 0.14), new("'ooo", 12, 7, 0.4))),
        SoundRecipe.Once("friends/snore", SoundKind.Texture, () => (_friend with { Breath = 0.35, Rough = 0.3 }).Say(new("nn", -7, -4, 0.7, 0.7), new("huu", 2, -4, 0.8, 0.5))),
        SoundRecipe.Once("friends/appear", SoundKind.Effect, () => Cork().With(_friend.Say(new Syllable("wi", 5, 12, 0.26)), 0.08, 0.7)),
    ];

    private static float[] Thud() => Signal.Tone(0.16, Curve.Glide(230, 90, 0.06)).Shape(Curve.Strike(0.002, 0.025));

    private static float[] Cork() => Signal.Tone(0.12, Curve.Glide(240, 760, 0.05)).Shape(Curve.Strike(0.003, 0.02)).Fade(0.001, 0.02);
}

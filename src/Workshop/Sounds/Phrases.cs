using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>The pet's gibberish phrases, grouped into pools by occasion and numbered from 1 within each pool.</summary>
public static class Phrases
{
    private static readonly Voice _pet = new(1);
    private static readonly Voice _drowsy = new(2, 262, 0.35);
    private static readonly Voice _grumpy = new(3, 277, 0.16, 0.35);

    public static IEnumerable<SoundRecipe> All =>
    [
        .. Pool("squish", _pet,
            [new("rru", 0, 7, 0.34), new("wi", 9, 12, 0.28)],
            [new("hi", 7, 9, 0.13), new("hi", 9, 8, 0.13), new("hi", 7, 6, 0.13), new("hii", 8, 3, 0.24)],
            [new("bwo", -3, 4, 0.17), new("yoi", 4, 10, 0.34)],
            [new("u", 3, 5, 0.12), new("wa", 9, 4, 0.34)],
            [new("bo", 0, 2, 0.14), new("yo", 4, 6, 0.14), new("yo", 7, 5, 0.14), new("yoo", 4, -1, 0.3)]),
        .. Pool("wash", _pet,
            [new("bru", 0, 3, 0.24), new("bru", 3, 6, 0.24), new("bruu", 7, 2, 0.4)],
            [new("la", 5, 5, 0.2), new("li", 9, 9, 0.2), new("luu", 7, 5, 0.42)],
            [new("ha", 7, 5, 0.3), new("aa", 5, 0, 0.5, 0.8)],
            [new("pi", 9, 10, 0.13), new("pu", 5, 6, 0.13), new("piya", 9, 12, 0.36)],
            [new("mm", 0, 2, 0.2), new("wa", 4, 7, 0.2), new("wi", 9, 7, 0.34)]),
        .. Pool("dress", _pet,
            [new("o", 2, 4, 0.18), new("ooh", 5, 11, 0.42)],
            [new("ta", 4, 4, 0.18), new("daa", 9, 8, 0.5)],
            [new("mi", 4, 6, 0.16), new("ya", 8, 6, 0.16), new("mii", 9, 13, 0.34)],
            [new("he", 5, 7, 0.17), new("e", 7, 5, 0.16, 0.8), new("hei", 7, 12, 0.36)]),
        .. Pool("tasty", _pet,
            [new("mrr", 2, 6, 0.4), new("mya", 9, 5, 0.34)],
            [new("nya", 4, 5, 0.17), new("mu", 5, 3, 0.17), new("nyaa", 7, 4, 0.36)],
            [new("yu", 5, 7, 0.17), new("ma", 9, 7, 0.17), new("ma", 5, 4, 0.17), new("maa", 7, 2, 0.36)],
            [new("aa", 9, 4, 0.42), new("mu", 2, 0, 0.26, 0.8)]),
        .. Pool("yuck", _grumpy,
            [new("ble", 5, 2, 0.22), new("ee", 2, -3, 0.4)],
            [new("pu", 4, 2, 0.16), new("pu", 3, 1, 0.16), new("wee", 4, -3, 0.42)],
            [new("m", 2, 0, 0.18), new("nye", 5, 0, 0.42)],
            [new("u", 4, 5, 0.2), new("e", 2, 0, 0.2), new("eeh", 0, -5, 0.36, 0.8)]),
        .. Pool("hungry", _pet,
            [new("mrru", 0, 4, 0.4), new("uu", 4, 9, 0.4)],
            [new("nya", 4, 6, 0.2), new("nyam", 6, 11, 0.4)],
            [new("ma", 5, 4, 0.2), new("ma", 3, 9, 0.42)],
            [new("u", 7, 5, 0.22), new("wu", 5, 3, 0.24), new("muu", 2, 5, 0.44, 0.8)]),
        .. Pool("sleepy", _drowsy,
            [new("haa", 4, 6, 0.5), new("um", 3, -2, 0.42, 0.7)],
            [new("mi", 2, 1, 0.26), new("mi", 0, -1, 0.28, 0.85), new("muu", -2, -5, 0.5, 0.7)],
            [new("nu", 2, 3, 0.3), new("aa", 3, -3, 0.6, 0.8)],
            [new("o", 3, 2, 0.28), new("waa", 4, -4, 0.66, 0.8)]),
        .. Pool("refuse", _grumpy,
            [new("mm", 4, 5, 0.24), new("'mm", 1, 0, 0.36)],
            [new("nu", 5, 4, 0.18), new("nu", 5, 4, 0.18), new("nuu", 3, -1, 0.34)],
            [new("nye", 7, 3, 0.42)],
            [new("e", 3, 4, 0.16), new("'e", 1, 0, 0.2), new("buu", 0, -3, 0.34)]),
        .. Pool("greet", _pet,
            [new("prra", 0, 6, 0.3), new("wii", 9, 13, 0.36)],
            [new("yuu", 4, 5, 0.3), new("huu", 9, 8, 0.38)],
            [new("ba", 4, 4, 0.15), new("da", 7, 7, 0.15), new("bii", 9, 13, 0.34)],
            [new("o", 2, 3, 0.15), new("yo", 7, 5, 0.17), new("yoi", 5, 11, 0.36)],
            [new("mrrya", 2, 9, 0.42), new("aa", 11, 5, 0.36)]),
    ];

    private static IEnumerable<SoundRecipe> Pool(string name, Voice voice, params Syllable[][] phrases) =>
        phrases.Select((phrase, i) =>
            SoundRecipe.Once($"pet/phrase/{name}-{i + 1}", SoundKind.Voice, () => (voice with { Seed = voice.Seed * 100 + i }).Say(phrase)));
}

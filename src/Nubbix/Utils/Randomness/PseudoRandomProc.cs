namespace Nubbix.Utils;

/// <summary>A random check whose success probability grows with every failure, which limits losing streaks.</summary>
public sealed class PseudoRandomProc(Random random, float defaultChance)
{
    private float _defaultChance = defaultChance;
    private float _prevChance = 1;

    public bool Proc() => Proc(_defaultChance);

    public bool Proc(float chance)
    {
        var isSuccess = random.NextSingle() <= chance / _prevChance;
        _prevChance = isSuccess ? 1 : (1 - chance) * _prevChance;
        return isSuccess;
    }

    public void Reset() => _prevChance = 1;

    public void Reset(float defaultChance)
    {
        _defaultChance = defaultChance;
        Reset();
    }
}

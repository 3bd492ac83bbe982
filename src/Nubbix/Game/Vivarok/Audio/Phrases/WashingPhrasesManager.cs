using Nubbix.Game.Mechanics.Washing;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>May play a phrase at the start of soaping, at the start of rinsing and at the end of a wash.</summary>
public sealed class WashingPhrasesManager(
    float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random, SoapingManager soaping, ShoweringInputProcessor showering, Lifetime life)
    : PhrasesManagerWithPullByRandomProc(procChance, instance, sources, random)
{
    private bool _isSoaped;
    private bool _isWet;

    public override void Initialize()
    {
        soaping.OnSoaping.AddListener(OnSoaping, life);
        showering.OnShowering.AddListener(OnShowering, life);
        showering.OnShoweringFinished.AddListener(OnShoweringFinished, life);
    }

    private void OnSoaping()
    {
        if (!_isSoaped)
            PlayPhrase();
        _isSoaped = true;
    }

    private void OnShowering(float progress)
    {
        if (!_isWet)
            PlayPhrase();
        _isWet = true;
    }

    private void OnShoweringFinished()
    {
        PlayPhrase();
        (_isSoaped, _isWet) = (false, false);
    }
}

using Nubbix.Services.Saving;

namespace Nubbix.UI.FortuneWheel;

/// <summary>
/// A fortune wheel spin that the player earned by watching a video advert, offered by the reward balloon. It is saved until the wheel turns, so that quitting
/// before the spin doesn't lose it.
/// </summary>
public sealed class EarnedSpin(ISavingService saving)
{
    public bool IsPending => Package.Item;

    private ISaveContainer<bool> Package => saving.GetPackage("FORTUNE_WHEEL/SPIN_EARNED", false);

    public void Earn() => saving.SaveTogether(() => Package.Item = true);

    /// <summary>Uses up the spin without saving. The caller queues the prize next, so every save holds either the spin or its prize.</summary>
    public void Use() => Package.Item = false;
}

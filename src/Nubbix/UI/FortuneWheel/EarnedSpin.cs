using Nubbix.Services.Saving;

namespace Nubbix.UI.FortuneWheel;

/// <summary>The spin that the balloon's video paid for. It is saved until the wheel turns, so that quitting at the wheel doesn't lose it.</summary>
public sealed class EarnedSpin(ISavingService saving)
{
    public bool IsPending => Package.Item;

    private ISaveContainer<bool> Package => saving.GetPackage("FORTUNE_WHEEL/SPIN_EARNED", false);

    public void Earn() => saving.SaveTogether(() => Package.Item = true);

    /// <summary>Doesn't save: the caller queues the gift next, so that a save holds either the spin or its gift.</summary>
    public void Use() => Package.Item = false;
}

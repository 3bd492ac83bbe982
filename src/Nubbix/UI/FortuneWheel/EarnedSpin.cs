using Nubbix.Services.Saving;

namespace Nubbix.UI.FortuneWheel;

/// <summary>The spin that the balloon's video paid for. It is saved until the wheel turns, so that quitting at the wheel doesn't lose it.</summary>
public sealed class EarnedSpin(ISavingService saving)
{
    public bool IsPending
    {
        get => Package.Item;
        set => Package.Item = value;
    }

    private ISaveContainer<bool> Package => saving.GetPackage("FORTUNE_WHEEL/SPIN_EARNED", false);
}

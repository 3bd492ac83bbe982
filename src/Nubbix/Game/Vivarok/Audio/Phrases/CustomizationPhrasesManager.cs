using Nubbix.Game.Services.Customization;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>May play a phrase when a non-default item is put on; at most one per frame, so putting on a whole outfit plays only one.</summary>
public sealed class CustomizationPhrasesManager(
    float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random, SignalBus signals, ICustomizationService customization)
    : PhrasesManagerWithPullByRandomProc(procChance, instance, sources, random), ILateTickable
{
    private bool _isNewItemDressed;

    public override void Initialize() => signals.Subscribe<CustomizationItemDressedEvent>(OnDressed);

    public void LateTick()
    {
        if (!_isNewItemDressed)
            return;
        _isNewItemDressed = false;
        PlayPhrase();
    }

    private void OnDressed(CustomizationItemDressedEvent dressed) => _isNewItemDressed |= !customization.DefualtProfile.IsSelected(dressed.Item);
}

namespace Nubbix.Game.Services.GardenTools;

/// <summary>Whether the player may work in the garden without end, as some offers promise. It is forgotten with the visit, and granted anew.</summary>
public sealed class GardenEnergyService
{
    private readonly InvokableEvent<bool> _onUnlimitedEnergyUpdate = new();

    public bool UnlimitedEnergy { get; private set; }
    public Event<bool> OnUnlimitedEnergyUpdate => _onUnlimitedEnergyUpdate;

    public void SetUnlimitedEnergy(bool enabled)
    {
        UnlimitedEnergy = enabled;
        _onUnlimitedEnergyUpdate.Invoke(enabled);
    }
}

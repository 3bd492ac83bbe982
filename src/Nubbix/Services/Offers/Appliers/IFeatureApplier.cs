namespace Nubbix.Services.Offers.Appliers;

/// <summary>Gives one feature of an offer, at once: so that all of an offer, and the word that it was paid for, are in the same save.</summary>
public interface IFeatureApplier
{
    /// <summary>Throws for what can't be given: nobody may buy that.</summary>
    void SetValue(string value);

    void Apply();
}

/// <summary>Gives what the player has chosen on the screen that sells it.</summary>
public interface IFeatureWithArgsApplier
{
    void SetArguments(IFeatureArgs arguments);
}

namespace Nubbix.Services.Offers.Appliers;

/// <summary>Grants one feature of an offer. It is synchronous, so that the whole offer and its order id end up in the same save.</summary>
public interface IFeatureApplier
{
    /// <summary>Parses the feature's value. Throws if it is invalid, which keeps the offer from being sold.</summary>
    void SetValue(string value);

    void Apply();
}

/// <summary>An applier that needs the choice that the player made on the offer screen.</summary>
public interface IFeatureWithArgsApplier
{
    void SetArguments(IFeatureArgs arguments);
}

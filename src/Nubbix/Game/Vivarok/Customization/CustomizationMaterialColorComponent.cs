namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Copies the pet's skin colour, gloss and glow to other materials whenever its outfit changes.</summary>
public sealed class CustomizationMaterialColorComponent(CustomizationSetup setup, params Material[] materials) : Component
{
    private ICustomizationProfileProvider _provider = null!;

    public void SetColor()
    {
        if (_provider.Profile.Body is not { } body)
            return;
        var skin = body.BodyMaterial();
        // the skin material's Color is white, because its shader computes the body colour
        foreach (var material in materials)
            (material.Color, material.Gloss, material.Glow) = (body.AvatarBodyColor, skin.Gloss, skin.Glow);
    }

    protected override void OnStart()
    {
        _provider = setup.CustomizationProfileProvider;
        setup.OnProfileUpdated.AddListener(SetColor, Lifetime);
        SetColor();
    }
}

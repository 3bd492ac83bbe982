/*
 * Checks that the profile handed to CustomizationSetup decides which hat, materials and teeth the
 * pet shows. Each test starts a PetGame, takes the setup from the pet's view node and registers a
 * Wardrobe as a provider. It then changes the profile and runs the host before it looks at the
 * scene, because the assertions read the nodes and materials of the view and not the setup.
 */
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Tests.Pet;

public class AppearanceTests
{
    private sealed class Wardrobe : ICustomizationProfileProvider
    {
        /// <summary>
        /// Settable, so that a test can change the look of a wardrobe that is already registered.
        /// </summary>
        public CustomizationProfile Profile { get; set; }
    }

    [Fact]
    public void The_pet_wears_the_latest_requested_item_and_skips_loading_those_in_between()
    {
        using var game = new PetGame();
        var (setup, wardrobe) = (game.Pet.View!.Node.Get<CustomizationSetup>()!, new Wardrobe());
        var head = game.Pet.View.Find("HatAnchor");
        setup.AddProvider(wardrobe);
        var worn = new HashSet<string>();
        // One frame passes for each request. The names are collected after each frame, so an item
        // that appears only briefly still ends up in the set.
        foreach (var thing in new[] { "foods/apple", "foods/cake", "foods/burger", "props/tub", "props/nightcap" })
        {
            wardrobe.Profile = new(Hat: new HatConfig(thing) { PrefabReference = $"models/{thing}" });
            game.Host.Step();
            worn.UnionWith(head.Children.Select(child => child.Name));
        }
        Assert.Equal(["models/foods/apple"], worn);
        game.Host.Run(1);
        Assert.Equal(["models/props/nightcap"], head.Children.Select(child => child.Name));

        setup.RemoveProvider(wardrobe);
        // The new wardrobe has a default profile without a hat, so the nightcap must come off.
        setup.AddProvider(new Wardrobe());
        game.Host.Run(1);
        Assert.Empty(head.Children);
    }

    [Fact]
    public void Other_materials_follow_the_skin_and_a_manual_profile_beats_the_providers()
    {
        using var game = new PetGame();
        var (setup, wardrobe, ball) = (game.Pet.View!.Node.Get<CustomizationSetup>()!, new Wardrobe(), new Material(Shader.Clay));
        setup.AddProvider(wardrobe);
        game.Host.Do(() => game.Home.Root.Add(new Node("Ball", new CustomizationMaterialColorComponent(setup, ball))));
        game.Host.Run(0.1);
        Assert.Equal(Color.White, ball.Color);

        wardrobe.Profile = Nubbix.Game.Services.Customization.WardrobeStock.All.Looks[0].ChestProfile;
        game.Host.Run(1);
        Assert.Equal(wardrobe.Profile.Body!.AvatarBodyColor, ball.Color);
        Assert.Single(game.Pet.View.Find("HatAnchor").Children);

        // Differs from the provider's profile only in the hat. The provider still offers one, so
        // an empty anchor shows that the manual profile wins.
        setup.ManualProfile = wardrobe.Profile with { Hat = null };
        game.Host.Run(1);
        Assert.Empty(game.Pet.View.Find("HatAnchor").Children);
    }

    [Fact]
    public void Worn_teeth_replace_the_default_ones_and_grime_survives_a_colour_change()
    {
        using var game = new PetGame();
        var (view, wardrobe) = (game.Pet.View!, new Wardrobe());
        view.Node.Get<CustomizationSetup>()!.AddProvider(wardrobe);
        game.Set(PropertyType.Washing, 0);
        game.Host.Run(2);
        // Kept to compare by reference, since the new body material below must take over this very
        // texture.
        var grime = view.Renderer.Material.Textures["_DirtMaskFrom"];

        wardrobe.Profile = new(
            Body: new BodyConfig("body_pink") { BodyMaterial = () => SkinMaterial.Create(SkinPaint.Strawberry), BrowsMaterial = () => new(Shader.Clay) },
            Teeth: new TeethConfig("carrots") { TopJawReference = "models/foods/carrot", BottomJawReference = "models/foods/carrot" });
        game.Host.Run(1);

        Assert.Equal(1, view.Renderer.Material.Get("Body").X);
        Assert.Same(grime, view.Renderer.Material.Textures["_DirtMaskFrom"]);
        // The default teeth are only hidden, not removed: the worn ones hang below the same node,
        // and clearing the profile shows the default ones again.
        Assert.False(view.Find("TopJaw").Get<MeshRenderer>()!.Enabled);
        Assert.Single(view.Find("TopJaw").Children);

        wardrobe.Profile = default;
        game.Host.Run(1);
        Assert.True(view.Find("TopJaw").Get<MeshRenderer>()!.Enabled);
    }
}

using System.Numerics;
using Nubbix.Effects.SoapFilm;
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The pet sits in a tub; soaps, foam and a shower are at hand.</summary>
public sealed class WashingScene() : BathroomScene(TubModel, ShowerModel)
{
    public const string Name = "Washing";

    private const string TubModel = "models/props/tub", ShowerModel = "models/props/shower";

    /// <summary>Above the other canvases of the home lie only its needs and arrows.</summary>
    private const int CanvasOrder = 9;

    /// <summary>The tub hides the pet's feet.</summary>
    protected override float Floor => -0.75f;

    protected override void Furnish(Scene scene, Content content)
    {
        var container = scene.Container;
        var pet = container.Resolve<VivarokInstance>().View!;
        var tub = Put(content.Load<Model>(TubModel).Build("Tub"));
        tub.Position = new Vector3(0, Floor, 0);
        Put(new Node("Bath foam", BathFoam.Create()) { Position = tub.Position });

        var foam = new FoamView(pet);
        Put(new Node("Foam", foam));
        var lather = new ParticleSystem
        {
            Mesh = content.Load<Model>("models/effects/bubble").Parts[0].Mesh, Material = SoapFilm.Create(), PlaysOnStart = false,
            Rate = 9, Life = (1.2f, 2), Size = (0.2f, 0.55f), Speed = (1, 2.2f), Cone = 60, Radius = 0.6f, SizeOverLife = life => Math.Min(1, 6 * life) * Math.Min(1, 8 * (1 - life)),
        };
        var soap = new SoapView(lather);
        Put(new Node("Soap in hand", soap, lather));
        var shower = BuildShower(content);
        Put(shower);

        container.Value(foam);
        container.Value(soap);
        container.Value(shower.Get<ShowerView>()!);
        container.Single<SoapingManager>();
        container.Single<RubbedSkin>();
        // who presses the cloud wants the cloud, also with a soap in his hand
        container.Single<ShoweringInputProcessor>();
        container.Single<SoapingInputProcessor>();
        container.Value(Splashes(content), onlyFor: typeof(BubblesPopInputProcessor));
        container.Single<BubblesPopInputProcessor>();
        container.Single<ShoweringPropertiesImpactManager>();
        container.Single<WashingSounds>();
        container.Single<WashingSquishManager>();
        container.Single<XPPause>();
        container.Single<WashingActivationListener>();
        scene.Root.Add(new Node("Music", new PlaceMusic("sounds/music/washing")));
        scene.Root.Add(new RectNode("Shelf", new Canvas { Order = CanvasOrder }, WashingUI.Template()));

        T Put<T>(T node) where T : Node
        {
            scene.Root.Add(node).Layer = HomeStage.PetLayer;
            return node;
        }

        IReadOnlyList<ParticleSystem> Splashes(Content content) => [.. Enumerable.Range(0, 6).Select(_ =>
        {
            var splash = new ParticleSystem
            {
                Mesh = content.Load<Model>("models/effects/drop").Parts[0].Mesh, Material = new Material(Shader.Clay) { Gloss = 0.7f, Glow = 0.3f }, PlaysOnStart = false,
                Burst = 8, Life = (0.35f, 0.6f), Size = (0.12f, 0.28f), Speed = (3, 6), Cone = 120, Radius = 0.3f, Gravity = new Vector3(0, -12, 0), SizeOverLife = life => 1 - life,
            };
            Put(new Node("Splash", splash));
            return splash;
        })];
    }

    private static Node BuildShower(Content content)
    {
        var rain = new ParticleSystem
        {
            Mesh = content.Load<Model>("models/effects/drop").Parts[0].Mesh, Material = new Material(Shader.Clay) { Gloss = 0.8f, Glow = 0.35f }, PlaysOnStart = false, Capacity = 96,
            Rate = 120, Life = (0.35f, 0.55f), Size = (0.22f, 0.4f), Speed = 0, Radius = 1.25f, Gravity = new Vector3(0, -28, 0),
        };
        var cloud = new Collider(Form.Box(new Vector3(4.2f, 2.6f, 2)));
        var model = content.Load<Model>(ShowerModel).Build("Cloud");
        foreach (var renderer in model.GetInChildren<MeshRenderer>())
            renderer.CastsShadow = false;
        return new Node("Shower", new ShowerView(rain, cloud), cloud, model, new Node("Rain", rain) { Position = new Vector3(0, -1.1f, 0) });
    }
}

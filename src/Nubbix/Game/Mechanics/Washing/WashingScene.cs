/*
 * Assembles the washing scene in an order set by its dependencies. Furnish first builds the
 * visible props, then registers their views in the container, and then the classes that take those
 * views through their constructors. The shelf and the lesson come last because they use the
 * soaping and shower classes. From then on these parts work together through events and injected
 * references, not through this class.
 */
using System.Numerics;
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Audio.Phrases;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The washing scene: the pet in a tub, with soaps, foam and a shower.</summary>
public sealed class WashingScene() : BathroomScene(TubModel, ShowerModel)
{
    public const string Name = "Washing";

    private const string TubModel = "models/props/tub", ShowerModel = "models/props/shower";

    /// <summary>Size of the pool of splash effects for popped bubbles.</summary>
    private const int Splashes = 6;

    /// <summary>The floor is lowered so that the tub hides the pet's feet.</summary>
    protected override float Floor => -0.75f;

    protected override void Furnish(Scene scene, Content content)
    {
        var container = scene.Container;
        Put(new Node("Tub", content.Load<Model>(TubModel).Build(), BathFoam.Create()) { Position = new Vector3(0, Floor, 0) });
        // Needs the pet's view to exist already, since the foam is laid out on its mesh.
        var foam = Put(new Node("Foam", new FoamView(container.Resolve<VivarokInstance>().View!)));
        var lather = BathEffects.Lather();
        // The soap's view plays and stops the same lather that sits in its node.
        var soap = Put(new Node("Soap in hand", new SoapView(lather), lather));
        var shower = Put(BuildShower(content));
        ParticleSystem[] splashes = [.. Enumerable.Range(0, Splashes).Select(_ => BathEffects.Splash())];
        foreach (var splash in splashes)
            Put(new Node("Splash", splash));

        // Registers the views that were just placed, so that injection hands out these and not new
        // ones.
        container.Value(foam.Get<FoamView>()!);
        container.Value(soap.Get<SoapView>()!);
        container.Value(shower.Get<ShowerView>()!);
        container.Single<SoapingManager>();
        container.Single<RubbedSkin>();
        // bound before SoapingInputProcessor, so that the shower claims a press first even when a soap is selected
        container.Single<ShoweringInputProcessor>();
        container.Single<SoapingInputProcessor>();
        // The splash pool isn't registered in the container, so it is passed as an explicit
        // argument.
        container.Single<BubblesPopInputProcessor>([splashes]);
        container.Single<ShoweringPropertiesImpactManager>();
        container.Single<WashingSquishManager>();
        container.Single<XPPause>();
        container.Single<WashingActivationListener>();
        container.Single<WashingSounds>();
        BasePhrasesPullByProcInstaller.Install<WashingPhrasesManager>(container, 0.6f, [.. Enumerable.Range(1, 5).Select(Phrase)]);
        scene.Root.Add(new Node("Music", new PlaceMusic("sounds/music/washing")));
        var soaps = WashingUI.Template();
        scene.Root.Add(new RectNode("Shelf", new Canvas { Order = CanvasOrder.Shelf }, soaps));
        // The lesson gets this shelf as an argument, as WashingUI isn't registered here; it points
        // the hand at the shelf's first visible soap.
        container.AddLesson<WashingTutorialManager>(TutorialStep.Washing, scene.Root, idleSeconds: 0.3f, arguments: [soaps.Get<WashingUI>()!]);

        // Adds a prop to the scene on the pet's layer. The music, phrases and shelf are added to
        // the root directly and don't get that layer.
        Node Put(Node node)
        {
            scene.Root.Add(node).Layer = HomeStage.PetLayer;
            return node;
        }

        AudioSource Phrase(int number)
        {
            var source = new AudioSource { Sound = $"sounds/pet/phrase/wash-{number}" };
            scene.Root.Add(new Node("Phrase", source));
            return source;
        }
    }

    /// <summary>
    /// The view receives the same rain and collider instances that are placed in the node, so what
    /// it controls is what the scene contains.
    /// </summary>
    private static Node BuildShower(Content content)
    {
        var rain = BathEffects.Rain();
        var cloud = new Collider(Form.Box(new Vector3(4.2f, 2.6f, 2)));
        var model = content.Load<Model>(ShowerModel).Build("Cloud", castsShadow: false);
        return new Node("Shower", new ShowerView(rain, cloud), cloud, model, new Node("Rain", rain) { Position = new Vector3(0, -1.1f, 0) });
    }
}

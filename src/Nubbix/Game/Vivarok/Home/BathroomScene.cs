using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Base for scenes that add one kind of hygiene care, with its props and services, to the bathroom.</summary>
public abstract class BathroomScene(params IReadOnlyList<string> models) : SceneTemplate
{
    public sealed override string ParentScene => HomeScene.Name;

    /// <summary>World y of the floor; the pet stands at 0.</summary>
    protected virtual float Floor => 0;

    public sealed override Task Prepare(Content content) => Task.WhenAll(models.Concat([Bathroom.Model, Bathroom.Mat]).Select(content.LoadAsync<Model>));

    public sealed override void Build(Scene scene)
    {
        scene.Root.Add(new Visit(Floor));
        CustomizationHidingInstaller.Install(scene.Container);
        Furnish(scene, scene.Container.Resolve<Content>());
    }

    protected virtual void Furnish(Scene scene, Content content)
    {
    }

    private sealed class Visit(float floor) : Component
    {
        [Inject] private readonly Bathroom _bathroom = null!;

        protected override void OnWake() => _bathroom.Enter(floor);
        protected override void OnDestroy() => _bathroom.Leave();
    }
}

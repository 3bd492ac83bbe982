using System.Numerics;

namespace Nubbix.Game.Vivarok;

/// The pet's home.
public sealed class HomeScene : SceneTemplate
{
    public const string Name = "NewVivarok";

    public override void Build(Scene scene)
    {
        var content = scene.Container.Resolve<Content>();
        scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Background = Color.Hex("F4E4DA") }) { Position = new Vector3(0, 0, 30), Angles = new Vector3(0, 180, 0) });
        scene.Root.Add(content.Load<Model>("models/pet").Build());
    }
}

using System.Numerics;
using Engine.Desktop;

namespace Nubbix.Play.Window;

[Collection(OneAtATime.Windows)]
public sealed class ShadowTests
{
    /// <summary>The picture of the screen is kept once nothing moves any more; others must not miss what went into it.</summary>
    [Fact]
    public void A_photograph_shows_the_shadows_of_things_that_rest()
    {
        var picture = new RenderTexture(100, 100);
        using var host = new WindowHost(new FloatingApple(picture));
        host.Run(1);
        var photo = host.TakePhoto(picture);

        var (lit, shaded) = (photo[20, 20], photo[65, 75]);
        Assert.True(shaded.G < 0.95f * lit.G, $"{shaded} should be darker than {lit}");
    }

    /// <summary>Seen from above, its shadow lies at the lower right.</summary>
    private sealed class FloatingApple(RenderTexture picture) : SceneTemplate
    {
        public override void Build(Scene scene)
        {
            var apple = scene.Container.Resolve<Content>().Load<Model>("models/foods/apple").Build();
            apple.Position = new Vector3(0, 3, 0);
            var floor = new Mesh
            {
                Positions = [new(-9, 0, -9), new(-9, 0, 9), new(9, 0, 9), new(9, 0, -9)],
                Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
                Indices = [0, 1, 2, 0, 2, 3],
            };
            scene.Root.Add(apple);
            scene.Root.Add(new Node("Floor", new MeshRenderer { Mesh = floor, CastsShadow = false }));
            foreach (var target in new[] { null, picture })
                scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Size = 6, Target = target }) { Position = new Vector3(0, 10, 0), Angles = new Vector3(90, 0, 0) });
        }
    }
}

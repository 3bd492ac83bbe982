using System.Numerics;
using Engine.Desktop;

namespace Nubbix.Play.Window;

[Collection(OneAtATime.Windows)]
public sealed class ShadowTests
{
    /// <summary>
    /// The renderer caches an image of the static objects when it draws to the screen or to a render texture whose FollowsScreen is set. With or without that
    /// cache, a render texture must show the shadows of both static and moving objects.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void A_photograph_shows_the_shadows_of_things_that_rest_and_move(bool standsForScreen, bool moves)
    {
        var picture = new RenderTexture(90, 160) { FollowsScreen = standsForScreen };
        var scene = new FloatingApple(picture);
        using var host = new WindowHost(scene);
        for (var frame = 0; frame < 60; frame++)
        {
            scene.Apple.Angles = new Vector3(0, moves ? frame : 0, 0);
            host.Step();
        }
        var photo = host.TakePhoto(picture);

        var (lit, shaded) = (photo[photo.Width / 5, photo.Height / 5], photo[photo.Width * 3 / 4, photo.Height * 3 / 4]);
        Assert.True(shaded.G < 0.95f * lit.G, $"{shaded} should be darker than {lit}");
    }

    /// <summary>An apple above a floor, seen from above. Its shadow falls to the lower right.</summary>
    private sealed class FloatingApple(RenderTexture picture) : SceneTemplate
    {
        public Node Apple { get; private set; } = null!;

        public override void Build(Scene scene)
        {
            Apple = scene.Root.Add(scene.Container.Resolve<Content>().Load<Model>("models/foods/apple").Build());
            Apple.Position = new Vector3(0, 3, 0);
            var floor = new Mesh
            {
                Positions = [new(-9, 0, -9), new(-9, 0, 9), new(9, 0, 9), new(9, 0, -9)],
                Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
                Indices = [0, 1, 2, 0, 2, 3],
            };
            scene.Root.Add(new Node("Floor", new MeshRenderer { Mesh = floor, CastsShadow = false }));
            foreach (var target in new[] { null, picture })
                scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Size = 6, Target = target, Background = Color.White }) { Position = new Vector3(0, 10, 0), Angles = new Vector3(90, 0, 0) });
        }
    }
}

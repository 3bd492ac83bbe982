/*
 * Builds a lit scene from the room model and a camera node that exists before Build runs, so a
 * caller can keep hold of it and add or disable effects while the scene runs.
 */
using System.Numerics;

namespace Nubbix.Play.Gallery;

/// <summary>The empty room, with a camera to which tests add post effects.</summary>
public sealed class EffectGallery : SceneTemplate
{
    public Node Camera { get; } = new("Camera", new Camera { Background = Color.Hex("F4E4DA"), Far = 60 })
    {
        Position = new Vector3(0, 6.5f, 28.7f), Angles = new Vector3(0, 180, 0),
    };

    public override void Build(Scene scene)
    {
        scene.Root.Add(new Node("Light", new Light { Reach = 30 }) { Rotation = Light.FromAboveFront });
        scene.Root.Add(scene.Container.Resolve<Content>().Load<Model>("models/room/room").Build());
        scene.Root.Add(Camera);
    }
}

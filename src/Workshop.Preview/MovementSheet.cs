using System.Numerics;
using Engine.Desktop;
using Nubbix.Game.Vivarok.Clips;
using Nubbix.Game.Vivarok.View;

namespace Workshop.Preview;

/// <summary>A contact sheet of the pet's animations: one per row, with frames evenly spaced over its length.</summary>
internal static class MovementSheet
{
    private const int Width = 300, Height = 300, Moments = 5;

    public static void Save(string file, string[] names)
    {
        var all = RestingPoses.All.Concat(Actions.All).Concat(IdleMoves.All);
        var movements = all.Where(movement => names.Length == 0 || names.Any(movement.Name.Contains)).ToArray();
        if (movements.Length == 0)
            throw new ArgumentException("No movement matches the given names");

        using var poster = new Poster(Width * Moments, Height * movements.Length);
        var scene = new PetScene(new RenderTexture(Width, Height));
        using var host = new WindowHost(scene, options: new("Preview") { IsOffscreen = true, Size = (72, 128) });
        for (var row = 0; row < movements.Length; row++)
        {
            var movement = movements[row];
            host.Game.Do(() => scene.Play(movement));
            host.Step(0.001f);
            for (var column = 0; column < Moments; column++)
            {
                for (var left = movement.Length / Moments; left > 0; left -= 0.1f)
                    host.Step(Math.Min(left, 0.1f));
                poster.Add(host.TakePhoto(scene.Picture), column * Width, row * Height);
            }
            poster.Write(movement.Name, 0, (row + 1) * Height);
        }
        poster.Save(file);
    }

    private sealed class PetScene(RenderTexture picture) : SceneTemplate
    {
        private VivarokView _pet = null!;

        public RenderTexture Picture => picture;

        public override void Build(Scene scene)
        {
            _pet = new VivarokView(scene.Container.Resolve<Content>().Load<Model>("models/pet"));
            scene.Root.Add(new Node("Pet", _pet));
            scene.Root.Add(new Node("Light", new Light { Reach = 8 }) { Position = new Vector3(0, 3, 0), Rotation = Light.FromAboveFront });
            scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Size = 4.2f, Target = picture, Background = Color.Hex("FBEBDF") })
            {
                Position = new Vector3(0, 3.5f, 20), Angles = new Vector3(0, 180, 0),
            });
        }

        public void Play(AnimationClip<Dial> movement)
        {
            var isResting = RestingPoses.All.Contains(movement);
            _pet.Animator.CrossFade(isResting ? movement.Name : "STATIC_Neutral", 0);
            _pet.Animator.Actions.Play(isResting ? null : movement, 0);
        }
    }
}

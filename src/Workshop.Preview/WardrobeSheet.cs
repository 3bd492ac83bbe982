using System.Numerics;
using Engine.Desktop;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Assets;

namespace Workshop.Preview;

/// <summary>A contact sheet of every wearable item on the pet: at rest, laughing, and with its cheek or forehead dragged.</summary>
internal static class WardrobeSheet
{
    private const int Tile = 260, Columns = 3;

    private static readonly Face[] Faces = Enum.GetValues<Face>();

    private enum Face { Resting, Laughing, CheekPulled, ForeheadPulled }

    public static void Save(string file, string[] names)
    {
        var shown = WardrobeStock.All.Items.Items.Concat(WardrobeStock.All.Looks).Where(item => names.Length == 0 || names.Any(item.Id.Contains)).ToArray();
        if (shown.Length == 0)
            throw new ArgumentException("No wearable item matches the given names");

        var columns = Math.Min(Columns, shown.Length);
        using var poster = new Poster(columns * Faces.Length * Tile, (shown.Length + columns - 1) / columns * Tile);
        var room = new FittingRoom(new RenderTexture(Tile, Tile));
        using var host = new WindowHost(room, options: new("Preview") { IsOffscreen = true, Size = (72, 128), Quality = Quality.Full });
        foreach (var face in Faces)
        {
            host.Game.Do(() => room.Make(face));
            host.Run(1.5, 0.05f);
            foreach (var (i, item) in shown.Index())
            {
                var (left, top) = ((i % columns * Faces.Length + (int)face) * Tile, i / columns * Tile);
                host.Game.Do(() => room.Show(item));
                host.Run(0.9, 0.05f);
                while (room.IsDistracted)
                    host.Step(0.05f);
                poster.Add(host.TakePhoto(room.Picture), left, top);
                poster.Write(item.Id, left, top + Tile);
            }
        }
        poster.Save(file);
    }

    private sealed class FittingRoom(RenderTexture picture) : SceneTemplate, ICustomizationProfileProvider
    {
        private VivarokView _pet = null!;
        private SquishableMeshUpdater _fingers = null!;
        private int? _held;
        private Node _camera = null!;

        public RenderTexture Picture => picture;
        public CustomizationProfile Profile { get; private set; }

        /// <summary>Whether the pet is blinking or looking sideways.</summary>
        public bool IsDistracted => _pet.Animator.Pose[Dial.Lids] > 0.12f || MathF.Abs(_pet.Animator.Pose[Dial.LookX]) > 0.2f;

        public override void Build(Scene scene)
        {
            scene.Container.Single<AssetsService>();
            _pet = new VivarokView(scene.Container.Resolve<Content>().Load<Model>("models/pet"));
            _pet.UpdateableMesh.AddMeshUpdater(_fingers = new SquishableMeshUpdater(_pet.UpdateableMesh.Data));
            var clothes = new CustomizationSetup();
            clothes.AddProvider(this);
            scene.Root.Add(new Node("Pet", _pet, clothes));
            scene.Root.Add(new Node("Light", new Light { Reach = 9 }) { Position = new Vector3(0, 4, 0), Rotation = Light.FromAboveFront });
            _camera = scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Target = picture, Background = Color.Hex("FBEBDF") }) { Angles = new Vector3(0, 180, 0) });
        }

        public void Show(BaseCustomizationItemConfig item)
        {
            Profile = item is ChestConfig look ? look.ChestProfile : WardrobeStock.All.Default.With(item.GetCustomizationTypeByType(), item);
            var (height, reach) = item switch
            {
                HatConfig => (5.3f, 2.9f),
                ChestConfig or BodyConfig => (3.9f, 4.3f),
                ChinConfig => (2.7f, 2.4f),
                _ => (3.3f, 2.1f),
            };
            (_camera.Position, _camera.Get<Camera>()!.Size) = (new Vector3(0, height, 20), reach);
        }

        public void Make(Face face)
        {
            _pet.Animator.Actions.Play(new AnimationClip<Dial>("Face", 1000, (pose, _) =>
            {
                var isLaughing = face == Face.Laughing;
                (pose[Dial.Smile], pose[Dial.CheeksUp]) = (isLaughing ? 0.8f : 0.35f, 0.4f);
                (pose[Dial.MouthOpen], pose[Dial.MouthWide], pose[Dial.MouthClosed]) = isLaughing ? (1, 0.5f, 0f) : (0, 0, 0.92f);
            }), 0);
            if (_held is { } held)
                _fingers.Unpin(held);
            _held = null;
            if (face == Face.CheekPulled)
                Pull(KeyPointType.CheekLeft, aside: 1.7f, up: 0.35f);
            else if (face == Face.ForeheadPulled)
                Pull(KeyPointType.ForeheadRight, aside: 1.2f, up: 1.2f);
        }

        private void Pull(KeyPointType point, float aside, float up)
        {
            var skin = _pet.GetKeyPoint(point)!;
            _held = skin.AttachedVertexIndex;
            _fingers.Pin(skin.AttachedVertexIndex, new Vector3(MathF.Sign(skin.Container.Position.X) * aside, up, 0.4f));
            _pet.UpdateableMesh.StartUpdateMesh();
        }
    }
}

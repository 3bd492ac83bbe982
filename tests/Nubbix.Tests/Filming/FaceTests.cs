using System.Numerics;
using Nubbix.Game.FaceTracking;
using Nubbix.Game.FaceTracking.Networks;
using SkiaSharp;

namespace Nubbix.Tests.Filming;

/// <summary>What a player does comes out on the pet, and on the right side of it.</summary>
public sealed class FaceTests
{
    /// <summary>The face package brings them; they stay where the build has unpacked it.</summary>
    private static readonly string Photographs = Path.Combine(ContentFolder.Find(), "..", "src", "Nubbix", "obj", "face", "package", "demo");

    private FaceNetwork _network = null!;

    [Fact]
    public void A_look_comes_out_as_it_went_in_however_the_head_is_held()
    {
        var random = new Random(1);
        var (mask, face) = (new FaceMask(), new FaceSync());
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Pet", face)));
        for (var i = 0; i < 40; i++)
        {
            var look = new FaceLook
            {
                Turn = In(-14, 14), Nod = In(-14, 14), Tilt = In(-14, 14), Gaze = new Vector2(In(-25, 25), In(-20, 20)), JawOpen = In(0, 1), LidLeft = In(0, 1), LidRight = In(0, 1),
                SmileLeft = In(0, 1), SmileRight = In(-1, -0.3f), BrowLeft = In(0, 1), BrowRight = In(-1, 0),
            };
            for (var frame = 0; frame < 60; frame++)
            {
                host.Do(() => face.LandmarksUpdate(mask.Draw(look)));
                host.Step();
            }
            var seen = face.Snapshot();
            Near(look.JawOpen, Layers.JawOpen);
            Near(look.LidLeft, Layers.EyeClosedLeft);
            Near(look.LidRight, Layers.EyeClosedRight);
            Near(look.SmileLeft, Layers.MouthSmileLeft);
            Near(-look.SmileRight, Layers.MouthFrownRight);
            Near(look.BrowLeft, Layers.BrowsUpLeft);
            Near(-look.BrowRight, Layers.BrowsDownRight);
            var held = Quaternion.CreateFromYawPitchRoll(Radians(look.Turn), Radians(look.Nod), Radians(-look.Tilt));
            Assert.InRange(MathF.Abs(Quaternion.Dot(held, seen.FaceRotation)), 0.9995f, 1.001f);

            void Near(float expected, Layers layer) => Assert.True(MathF.Abs(expected - seen.BlendShapes[layer]) < 0.02f, $"{layer} is {seen.BlendShapes[layer]} for {look}");
        }

        float In(float low, float high) => low + (high - low) * random.NextSingle();
        static float Radians(float degrees) => float.DegreesToRadians(degrees);
    }

    /// <summary>Photographs, and the same ones with the head or the mouth moved, as a camera of 640 x 480 would see them.</summary>
    [Fact]
    public void The_pet_does_what_people_in_photographs_do()
    {
        Assert.SkipUnless(FaceTracker.IsThere && Directory.Exists(Photographs), "The game was built without the networks that see faces");
        _network = new FaceNetwork(Path.Combine(ContentFolder.Find(), "face"));
        var (people, right, aside, winking) = (0, 0, 0, 0);
        foreach (var file in Directory.GetFiles(Photographs, "sample*.jpg"))
        {
            using var photo = SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Rgba8888));
            var whole = new Picture();
            whole.Take(photo.Width, photo.Height, photo.GetPixelSpan());
            if (_network.FindFace(whole) is not { Sureness: > 0.3f } found)
                continue;
            people++;
            var still = Watch(new FaceTracker(_network), Shot(photo, found.Face));
            var leaning = Watch(new FaceTracker(_network), Shot(photo, found.Face, lean: 15));
            var other = Watch(new FaceTracker(_network), Shot(photo, found.Face, isMirrored: true));
            Assert.InRange(leaning.Tilt - still.Tilt, 9, 21);
            // seen in a mirror, everybody looks to the other side
            if (MathF.Abs(still.Turn) < 4 || MathF.Sign(still.Turn) == -MathF.Sign(other.Turn))
                right++;

            // the corners of the mouth go up, and then down
            var tracker = new FaceTracker(_network);
            var rest = Shot(photo, found.Face);
            Watch(tracker, rest);
            var points = new Vector2[68];
            _network.FindPoints(rest, _network.FindFace(rest).Face, points);
            var unit = Vector2.Distance(points[36], points[45]) / 2;
            var (up, down) = (Pull(tracker, 0.16f), Pull(tracker, -0.16f));
            Assert.True(up > down + 0.3f, $"{Path.GetFileName(file)}: a smile is {up}, a frown {down}");
            if (LookAside(0.035f) > LookAside(-0.035f) + 3)
                aside++;
            // which eye of the pet's winks, if it is one alone
            if (Wink(36) is { LidLeft: > 0.6f, LidRight: < 0.3f } && Wink(42) is { LidLeft: < 0.3f, LidRight: > 0.6f })
                winking++;

            float Pull(FaceTracker tracker, float height)
            {
                var look = Watch(tracker, Warp(rest, new Vector2(0, -height * unit), 0.28f * unit, points[48], points[54]), pictures: 4);
                return look.SmileLeft + look.SmileRight;
            }
            // the skin above the eye comes down over it
            FaceLook Wink(int eye)
            {
                var down = new Vector2(0, 0.24f * unit);
                return Watch(tracker, Warp(rest, down, 0.2f * unit, (points[eye] + points[eye + 3]) / 2 - down), pictures: 2);
            }
            // both eyes turn, and everything around them stays where it is
            float LookAside(float way) => Watch(tracker, Warp(rest, new Vector2(way * 2 * unit, 0), 0.1f * unit, (points[36] + points[39]) / 2, (points[42] + points[45]) / 2)).Gaze.X;
        }
        Assert.InRange(people, 3, 6);
        Assert.True(right >= people - 1, $"{right} of {people} turn to the right side");
        Assert.True(aside >= people - 1, $"{aside} of {people} are seen to look aside");
        Assert.True(winking >= people - 1, $"{winking} of {people} are seen to wink");
    }

    /// <summary>Somebody before the camera, who holds his head so many degrees clockwise in its picture.</summary>
    internal static Picture Somebody(float lean)
    {
        Assert.SkipUnless(FaceTracker.IsThere && Directory.Exists(Photographs), "The game was built without the networks that see faces");
        var file = Path.Combine(Photographs, "sample1.jpg");
        using var photo = SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Rgba8888));
        var whole = new Picture();
        whole.Take(photo.Width, photo.Height, photo.GetPixelSpan());
        var network = new FaceNetwork(Path.Combine(ContentFolder.Find(), "face"));
        var face = network.FindFace(whole).Face;
        // nobody sits upright for a photograph
        return Shot(photo, face, lean - new FaceTracker(network).See(Shot(photo, face))!.Value.Tilt);
    }

    private FaceLook Watch(FaceTracker tracker, Picture picture, int pictures = 16)
    {
        FaceLook? look = null;
        for (var i = 0; i < pictures; i++)
            look = tracker.See(picture);
        Assert.True(look is not null, $"{_network.FindFace(picture)}");
        return look.Value;
    }

    private static Picture Shot(SKBitmap photo, Square face, float lean = 0, bool isMirrored = false)
    {
        using var shot = new SKBitmap(new SKImageInfo(640, 480, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(shot);
        canvas.Clear(SKColors.Gray);
        canvas.Translate(320, 240);
        canvas.RotateDegrees(lean);
        canvas.Scale((isMirrored ? -1 : 1) * 170 / face.Size, 170 / face.Size);
        canvas.Translate(-face.Middle.X, -face.Middle.Y);
        // nobody else is there
        canvas.ClipRect(SKRect.Create(face.Middle.X - face.Size, face.Middle.Y - face.Size, 2 * face.Size, 2 * face.Size));
        using var image = SKImage.FromBitmap(photo);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        var picture = new Picture();
        picture.Take(640, 480, shot.GetPixelSpan());
        return picture;
    }

    /// <summary>Pulls the picture along around some places.</summary>
    private static Picture Warp(Picture from, Vector2 way, float reach, params Vector2[] places)
    {
        var pixels = new byte[from.Pixels.Length];
        for (var y = 0; y < from.Height; y++)
        {
            for (var x = 0; x < from.Width; x++)
            {
                var near = places.Max(place => MathF.Exp(-Vector2.DistanceSquared(new Vector2(x, y) - way, place) / (2 * reach * reach)));
                var (left, top) = ((int)MathF.Round(x - way.X * near), (int)MathF.Round(y - way.Y * near));
                from.Pixels.AsSpan((Math.Clamp(top, 0, from.Height - 1) * from.Width + Math.Clamp(left, 0, from.Width - 1)) * 4, 4).CopyTo(pixels.AsSpan((y * from.Width + x) * 4));
            }
        }
        var picture = new Picture();
        picture.Take(from.Width, from.Height, pixels);
        return picture;
    }
}

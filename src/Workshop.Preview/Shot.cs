using System.Globalization;

namespace Workshop.Preview;

/// <summary>Camera and morph settings for a picture of a model. Angles are in degrees, the size is in pixels.</summary>
internal sealed record Shot
{
    public Dictionary<string, float> Morphs { get; } = [];
    public float Yaw { get; private init; }
    public float Pitch { get; private init; } = 8;
    public float Zoom { get; private init; } = 1;
    public string? At { get; private init; }
    public (int Width, int Height) Size { get; init; } = (720, 720);
    public bool IsFull { get; private init; }

    public static Shot Parse(string[] options)
    {
        var shot = new Shot();
        for (var i = 0; i < options.Length; i++)
        {
            if (options[i] == "--full")
            {
                shot = shot with { IsFull = true };
                continue;
            }
            if (i + 1 == options.Length)
                throw new ArgumentException($"{options[i]} needs a value");
            var (name, value) = (options[i], options[++i]);
            switch (name)
            {
                case "--morph":
                    var parts = value.Split('=');
                    shot.Morphs[parts[0]] = parts.Length > 1 ? Number(parts[1]) : 1;
                    break;
                case "--size":
                    var sides = value.Split('x');
                    shot = shot with { Size = ((int)Number(sides[0]), (int)Number(sides[^1])) };
                    break;
                default:
                    shot = name switch
                    {
                        "--yaw" => shot with { Yaw = Number(value) },
                        "--pitch" => shot with { Pitch = Number(value) },
                        "--zoom" => shot with { Zoom = Number(value) },
                        "--at" => shot with { At = value },
                        _ => throw new ArgumentException($"Unknown option {name}"),
                    };
                    break;
            }
        }
        return shot;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

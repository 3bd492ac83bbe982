using System.Numerics;

namespace Workshop.Preview;

/// <summary>The whole game, some seconds after something was done to the pet. "pull" drags a cheek, "debug" shows the panel.</summary>
internal static class HomePhoto
{
    private static readonly Vector2 Cheek = new(500, 460), Pulled = new(680, 560);

    public static void Save(string file, double seconds, string[] deeds)
    {
        using var home = new HomeStudio(deeds.Contains("debug"));
        home.Do(deeds.Except(["pull", "debug"]));
        if (deeds.Contains("pull"))
            home.Host.Press(Cheek);
        for (var left = seconds; left > 0; left -= 0.1)
        {
            if (deeds.Contains("pull"))
                home.Host.Move(Vector2.Lerp(Cheek, Pulled, (float)Math.Min(1, 2 - 2 * left / seconds)));
            home.Host.Step(0.1f);
        }
        home.Host.TakePhoto().Save(file);
    }
}

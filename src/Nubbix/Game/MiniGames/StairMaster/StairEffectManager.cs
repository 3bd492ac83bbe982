using Nubbix.Effects.SpeedLine;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>During a combo (a streak of collected stars), turns the score golden and shows speed lines.</summary>
public sealed class StairEffectManager(SpeedLineFilter lines, MiniGameOverlay overlay)
{
    public static readonly Color Gold = Color.Hex("FFD53D"), GoldOutline = Color.Hex("C2551B");

    public void SetCombo(bool isCombo)
    {
        lines.Enabled = isCombo;
        (overlay.Score.Color, overlay.Score.Outline) = isCombo ? (Gold, GoldOutline) : (Color.White, Look.Level.Shade(1));
    }
}

using System.Text.Json;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Notifications;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.Analytics;
using Nubbix.Services.Notifications;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Services;

public sealed class NotificationTests
{
    private static readonly ActivePeriod[] Day = [new(9, 19)], Night = [new(21, 8)], Meals = [new(7, 8), new(12, 13), new(18, 20)];

    /// <summary>"wanted" and "planned" are the notifications' times in hours since midnight; "interval" is the minimum gap in hours.</summary>
    [Theory]
    [InlineData("Day", 1, "9.5 14", "9.5 14")]
    [InlineData("Day", 8, "9.5 10 10.5", "9.5 17.5 33")]
    [InlineData("Day", 8, "20 3", "9 33")]
    [InlineData("Night", 1, "23.5 3 12", "3 21 23.5")]
    [InlineData("Night", 0.5, "23.5 23.6", "23.5 24")]
    [InlineData("Meals", 1, "12.5 12.6 14 21", "12.5 13.5 18 31")]
    [InlineData("Day", 168, "9 9 9", "9 177 345")]
    [InlineData("Day", 1, "", "")]
    public void Notifications_are_moved_into_the_active_hours_and_spaced_apart(string periods, double interval, string wanted, string planned)
    {
        using var host = new HeadlessHost(new TestScene(_ => { }));
        var midnight = new DateTimeOffset(2026, 6, 1, 0, 0, 0, TimeSpan.Zero);
        var active = periods switch { "Day" => Day, "Night" => Night, _ => Meals };
        var messages = Hours(wanted).Select(hour => new NotificationData("", "", midnight.AddHours(hour), active));
        var arranged = new NotificationHours(host.Game.Container.Resolve<Calendar>()).Arrange(messages, TimeSpan.FromHours(interval));
        Assert.Equal(Hours(planned), arranged.Select(message => Math.Round((message.Date - midnight).TotalHours, 3)));

        static IEnumerable<double> Hours(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(hour => double.Parse(hour, System.Globalization.CultureInfo.InvariantCulture));
    }

    [Fact]
    public void Losing_focus_schedules_notifications_unless_they_are_switched_off()
    {
        using var game = new PetGame();
        game.Set(PropertyType.Satiety, 1);
        LoseFocus();
        var planned = game.Host.Game.Notices.Planned.ToArray();
        Assert.Contains(planned, notice => notice.Text.Contains("cake") || notice.Text.Contains("tummy"));
        Assert.Equal(3, planned.Count(notice => notice.Text.Contains("seat") || notice.Text.Contains("quiet")));
        Assert.All(planned, notice => Assert.InRange(notice.Time.Hour, 9, 19));
        Assert.All(planned, notice => Assert.True(notice.Time >= game.Host.UtcNow.AddMinutes(59)));

        // losing the focus again replaces the scheduled notifications instead of adding to them
        LoseFocus();
        Assert.Equal(planned.Length, game.Host.Game.Notices.Planned.Count);

        game.Resolve<INotificationService>().IsEnabled = false;
        LoseFocus();
        Assert.Empty(game.Host.Game.Notices.Planned);

        void LoseFocus()
        {
            game.Host.Game.SetFocus(true);
            game.Host.Step();
            game.Host.Game.SetFocus(false);
        }
    }

    [Fact]
    public void Of_two_needs_within_the_hour_the_more_urgent_is_notified_first()
    {
        using var game = new PetGame();
        game.Set(PropertyType.Mood, 0.05f);
        game.Set(PropertyType.Satiety, 0.01f);
        game.Host.Game.SetFocus(false);
        var planned = game.Host.Game.Notices.Planned;
        Assert.True(TimeOf("cake", "tummy") < TimeOf("cheeks", "face", "tickle"));

        DateTimeOffset TimeOf(params string[] words) => planned.Single(notice => words.Any(notice.Text.Contains)).Time;
    }

    [Fact]
    public void A_click_on_a_notification_is_reported()
    {
        using var game = new PetGame();
        game.Host.Game.Notices.Click(7);
        Assert.Contains(game.Resolve<CloudAnalyticsModule>().Lines, line => line.Contains("notification_app_open notification_id=7 is_remote=False"));
    }

    [Fact]
    public void The_garden_notification_comes_when_the_plant_is_ripe()
    {
        using var game = new PetGame();
        var ripe = game.Host.UtcNow.AddMinutes(10);
        game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item[GardenCareTaker.HarvestTime] =
            JsonSerializer.Serialize(new GardenNotificationData(ripe, true));
        game.Host.Game.SetFocus(false);
        Assert.Equal(ripe, game.Host.Game.Notices.Planned.Single(notice => notice.Text.Contains("ripe")).Time);
    }

    [Fact]
    public void A_notification_config_may_name_only_localization_keys()
    {
        using var game = new PetGame(tuning: ("absenceNotifications",
            """{"ActivePeriods": [{"StartTime": 17, "EndTime": 19}], "NotificationTexts": [{"TitleLocalizationKey": "settings/music", "BodyLocalizationKey": "settings/messages"}]}"""));
        game.Host.Game.SetFocus(false);
        Assert.Equal(3, game.Host.Game.Notices.Planned.Count(notice => notice is { Title: "Music", Text: "Messages" }));
    }

    [Theory]
    [InlineData("""{"ActivePeriods": [{"StartTime": 30, "EndTime": 31}], "NotificationTexts": [{"Title": "a", "Body": "b"}]}""")]
    [InlineData("""{"ActivePeriods": [], "NotificationTexts": [{"Title": "a", "Body": "b"}]}""")]
    [InlineData("""{"ActivePeriods": [{"StartTime": 9, "EndTime": 19}]}""")]
    [InlineData("\"cake\"")]
    public void An_invalid_notification_config_does_not_affect_the_others(string variant)
    {
        using var game = new PetGame(tuning: ("absenceNotifications", variant));
        game.Host.Game.SetFocus(false);
        Assert.NotEmpty(game.Host.Game.Notices.Planned);
        Assert.DoesNotContain(game.Host.Game.Notices.Planned, notice => notice.Text == "b" || notice.Time > game.Host.UtcNow.AddDays(5));
        Assert.Contains(game.Host.Log, entry => entry is { Level: LogLevel.Warning } && entry.Text.Contains("absenceNotifications"));
    }
}

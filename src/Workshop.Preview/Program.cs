using System.Globalization;
using Workshop.Preview;

const string Help = """
    Renders models, screens and animations to image files, without a display.

      model NAME out.png [options]   a baked model ("models/pet") or any .glb file
      sheet out.png                  every baked model and picture, labelled
      home out.png SECONDS [CMD...]  the game, SECONDS after setup commands such as Cake, sleep, captain_chest, Mood=0.9, Level=9 or debug
      screen NAME out.png [CMD...]   a screen of the game, such as SettingsModal, after the same setup commands
      play GAME out.png WAIT...      a mini game, such as Plank, after each wait; a click follows (at X,Y: 0.8@X,Y; a swipe: 0.8@X,Y,X,Y)
      album docs [PLACE...]          docs/places.md with a screenshot of each screen; retakes all, or only the named ones
      poses out.png [NUMBER...]      the pet's moods and reactions, without captions
      movements out.png [NAME...]    the pet's animations: all, or those whose names contain a NAME
      friends out.png [TRIGGER]      the ten friends: a frame of each animation, or all of one, such as Walk
      wardrobe out.png [NAME...]     all wearable items, or those matching a NAME such as owl_hat or _chest: at rest, laughing and pulled
      pulls out.png [NAME...]        the pet's body dragged in many directions, and springing back

    Options
      --morph Smile=1                weight of a pose; may be repeated
      --yaw 30  --pitch 10           orbit the camera around the model, in degrees
      --zoom 1.2                     zoom in
      --at Eyes                      look at one part
      --size 720x720                 picture size in pixels
      --full                         full quality, as with a graphics card
    """;

try
{
    switch (args)
    {
        case ["model", var name, var file, .. var options]:
            var shot = Shot.Parse(options);
            using (var studio = new Studio(shot.IsFull))
                studio.Take(name, shot).Save(file);
            return 0;
        case ["sheet", var file]:
            ContentSheet.Save(file);
            return 0;
        case ["home", var file, var seconds, .. var commands]:
            HomePhoto.Save(file, double.Parse(seconds, CultureInfo.InvariantCulture), commands);
            return 0;
        case ["screen", var name, var file, .. var commands]:
            ScreenPhoto.Take(name, commands).Save(file);
            return 0;
        case ["play", var game, var file, .. var waits]:
            PlayFilm.Save(game, file, waits);
            return 0;
        case ["album", var folder, .. var names]:
            Album.Save(folder, names);
            return 0;
        case ["poses", var file, .. var numbers]:
            PoseSheet.Save(file, [.. numbers.Select(int.Parse)]);
            return 0;
        case ["movements", var file, .. var names]:
            MovementSheet.Save(file, names);
            return 0;
        case ["friends", var file]:
            FriendSheet.Save(file, null);
            return 0;
        case ["friends", var file, var trigger]:
            FriendSheet.Save(file, trigger);
            return 0;
        case ["wardrobe", var file, .. var names]:
            WardrobeSheet.Save(file, names);
            return 0;
        case ["pulls", var file, .. var names]:
            PullSheet.Save(file, names);
            return 0;
        default:
            Console.WriteLine(Help);
            return args is [] or ["--help"] ? 0 : 2;
    }
}
catch (Exception exception) when (exception is IOException or FormatException or ArgumentException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

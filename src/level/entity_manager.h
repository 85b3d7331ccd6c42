#pragma once

#include "assets/record.h"
#include "level/physic_entity.h"

#include <vector>

class Character;
class Door;
class Gomble;
class Peg;
class Plank;
class ProjectedBall;
class TranslationBar;

// Makes, keeps, updates and deletes the objects of one level, from records: an
// element of the level's document joined with the definition of its category.
//
// The lists may grow and the queues fill while they are walked.
class EntityManager final : public Object {
public:
    explicit EntityManager(World* world);
    void cleanUp();  // deletes what is queued, and drops the rest

    // Null, with a log line, when the record can't become an object.
    PhysicEntity* createEntity(const Record& record);
    void deleteEntity(PhysicEntity* entity);  // at once; null and unknown ones change nothing

    // What waits for the next update.
    std::vector<Record>& creationList() { return _creationList; }
    std::vector<Ref<PhysicEntity>>& deletionList() { return _deletionList; }
    void processDeletionList();
    void processCreationList();
    bool getDeletionState(const PhysicEntity* entity) const;

    // A frame: deletions, creations, positions that the bodies reached, then, in play,
    // the objects themselves, and last the bands.
    void update(double milliseconds);

    Gomble* createGomble(Peg* first, Peg* second, int chapter);
    void attachPegs();  // to the elements of their sets that they stand on
    void removeAttachment(Peg* peg);
    void clearPeppers();
    void restoreElementsToSave();

    // Holds the character in the air, and lets it go on as it was.
    void pauseCharacter(Character* character);
    void unpauseCharacter(Character* character);

    std::string getNextEntityID();
    void modifyEntityID(const std::string& oldId, const std::string& newId);
    Point getEntitySize(const Record& record) const;

    const std::vector<Ref<PhysicEntity>>& entityList() const { return _entityList; }
    std::vector<Ref<Gomble>>& gombleList() { return _gombleList; }
    std::vector<Ref<TranslationBar>>& translationList() { return _translationList; }

    Character* currentActiveCharacter() const;
    Character* getLastCharacter() const;
    Door* getEntrance() const;
    Door* getExit() const;
    std::vector<Door*> getAllExits() const;
    ProjectedBall* getProjectedBall() const;
    PhysicEntity* getEntityById(const std::string& id) const;
    // Those that the document put exactly there, in pixels.
    std::vector<PhysicEntity*> getPhysicEntityByPosition(Point pixels, const std::string& type = {}) const;
    Gomble* getGombleFromPlank(const Plank* plank) const;
    Plank* getPegGomble(const Peg* peg) const;
    bool intersectAnyObject(const PhysicEntity* entity, const std::string& exceptType = {},
                            double scale = 1) const;

private:
    void placeCharacter(Character& character);

    World* _world;
    std::vector<Ref<PhysicEntity>> _entityList;  // in the order of creation
    std::vector<Record> _creationList;
    std::vector<Ref<PhysicEntity>> _deletionList;
    std::vector<std::string> _ids;
    std::vector<Ref<Gomble>> _gombleList;
    std::vector<Ref<TranslationBar>> _translationList;
    Weak<Character> _currentActiveCharacter;
};
